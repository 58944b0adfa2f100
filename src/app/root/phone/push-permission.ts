/*
 * Asks for the notification permission on a native platform and passes the answer on to Braze.
 * `PhoneApp` starts it for every published init document, so the request may be repeated, while
 * the `listening` flag keeps the message listeners from being added twice.
 */
import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../core/shell/platform.service';
import { NativeNotificationService } from '../../platform/device/native-notification.service';
import { BrazeService } from '../../platform/tracking/braze.service';

const IN_APP_MESSAGE_EVENTS = ['onInAppMessageButtonClicked', 'onInAppMessageDismissed'];

/** Asks the phone for leave to send notifications, and tells the engagement service the answer. */
@Injectable({ providedIn: 'root' })
export class PushPermission {
  private readonly platformService = inject(PlatformService);
  private readonly notificationService = inject(NativeNotificationService);
  private readonly brazeService = inject(BrazeService);

  private listening = false;

  async checkPushToken(): Promise<void> {
    if (!this.platformService.isNative()) return;
    // `PhoneApp` drops the promise, so a failure must not reject it. Nor does a failure of one
    // task stop the other.
    await Promise.allSettled([this.ask(), this.logInAppMessages()]);
  }

  private async ask(): Promise<void> {
    const permission = await this.notificationService.requestPermissions();
    // A missing answer counts as allowed too: undefined is not `denied`, which gives `subscribed`.
    const allowed = permission?.receive !== 'denied';
    const state = allowed ? 'subscribed' : 'unsubscribed';
    await Promise.all([
      allowed && this.register(),
      this.brazeService.setPushNotificationSubscriptionType(state),
      this.brazeService.setEmailNotificationSubscriptionType(state),
    ]);
  }

  private async register(): Promise<void> {
    await this.notificationService.registerForRemoteNotifications();
  }

  private async logInAppMessages(): Promise<void> {
    if (this.listening) return;
    // Set before the first await, so that a second call in the meantime adds nothing.
    this.listening = true;
    await Promise.all(
      IN_APP_MESSAGE_EVENTS.map((name) =>
        this.brazeService.addListener(name, (event) => console.log(name, event)),
      ),
    );
  }
}
