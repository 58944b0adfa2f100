/*
 * Passes the current user on to the engagement service in a fixed order: user id and language,
 * then the subscription states, the referrer and at last the record itself. Each step runs inside
 * quietly, so a failing one does not keep the later ones from being tried. A flag shared by
 * identify and changeUser drops a call that arrives while the user is being changed.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { SettingManager } from '../../../../core/context/setting-manager';
import { NotificationService } from '../../../../platform/device/notification.service';
import { BrazeService } from '../../../../platform/tracking/braze.service';

const GUEST = 'Guest';

/** Tells the customer-engagement service who is using the app. What it fails to take, it does without. */
@Injectable({ providedIn: 'root' })
export class EngagementIdentity {
  private readonly translate = inject(TranslateService);
  private readonly settingManager = inject(SettingManager);
  private readonly notificationService = inject(NotificationService);
  private readonly brazeService = inject(BrazeService);

  private isChangingUser = false;

  /** A guest is told of too, so that push messages reach him, unless the brand wants none of it. */
  async identify(member: MemberRecord | null | undefined): Promise<void> {
    // changeUser raises the flag before its first await, so an overlapping call ends here. It is
    // dropped, not queued.
    if (!member || this.isChangingUser) return;
    if (member.guest) {
      if (this.settingManager.get('app.disabledGuestPush')) return;
      // This writes into the caller's own record. Names already there stay: lastName 'Ho' is kept
      // while a missing firstName becomes 'Guest'.
      member.firstName ||= GUEST;
      member.lastName ||= GUEST;
    }
    await this.changeUser(String(member.backendId ?? member.id ?? ''));
    this.tellWhetherPushIsAllowed();

    const { brazeService } = this;
    const referrer = member.membership?.extra?.referralUserId;
    if (referrer) {
      await quietly(() =>
        brazeService.setStringCustomUserAttribute('Referrer_Member_ID', String(referrer)),
      );
    }
    await quietly(() => brazeService.setAppboyMember(member));
  }

  private async changeUser(userId: string): Promise<void> {
    this.isChangingUser = true;
    // Both calls share one quietly, so the language is not sent when changing the user has failed.
    // As quietly swallows the error, the flag below is lowered in either case.
    await quietly(async () => {
      await this.brazeService.changeUser(userId);
      await this.brazeService.setLanguage(this.translate.getCurrentLang() ?? '');
    });
    this.isChangingUser = false;
  }

  /**
   * The answer comes through a callback, which identify does not wait for.
   */
  private tellWhetherPushIsAllowed(): void {
    this.notificationService.hasPermission((isAllowed) => {
      const state = isAllowed ? 'subscribed' : 'unsubscribed';
      void quietly(() => this.brazeService.setPushNotificationSubscriptionType(state));
      void quietly(() => this.brazeService.setEmailNotificationSubscriptionType(state));
    });
  }
}

/**
 * The await inside the try matters: without it a rejected promise would escape the catch.
 */
async function quietly(tell: () => unknown): Promise<void> {
  try {
    await tell();
  } catch {
    // Marketing must never stand in a guest's way.
  }
}
