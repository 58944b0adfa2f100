import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { catchError, filter, firstValueFrom, of } from 'rxjs';
import { sameId } from '../../../model/id';
import { wait } from '../../../util/time/wait';
import { DataService } from '../../backend/data.service';
import { ConfigService } from '../../backend/profile/config.service';
import { injectLater } from '../../inject-later';
import { PlatformService } from '../../shell/platform.service';
import { HOST_TAKEOVER, KEPT_PAGES } from '../../upper-services';
import { SubscribeService } from '../bus/subscribe.service';
import { DirectoryContext } from '../directory/directory-context';
import { MainContext } from '../main-context';
import { forgetGuestContact } from './guest-contact';
import { MemberContext } from './member-context';
import { memberOf, type MemberRecord, type SdkMemberRecord } from './member-record';
import { SignOutCount } from './sign-out-count';
import { hasLeft } from './sign-outs';

/** The pages that outlast a sign-out: their cart belongs to the device. */
const MENUS = /^order\/(re\/)?store\/[^/]+\/mode\/[^/]+$/;

interface SignOutOptions {
  keepQueueTicket?: boolean;
  /** The session has ended: the member has not asked for it. */
  hasExpired?: boolean;
}

/** Signs members in and out, and the device in as a guest whenever nobody else is. */
@Injectable({ providedIn: 'root' })
export class MemberContextManager {
  private readonly configService = inject(ConfigService);
  private readonly memberContext = inject(MemberContext);
  private readonly mainContext = inject(MainContext);
  private readonly subscribeService = inject(SubscribeService);
  private readonly dataService = inject(DataService);
  private readonly platformService = inject(PlatformService);
  private readonly translate = inject(TranslateService);
  private readonly hostTakeover = injectLater(HOST_TAKEOVER);
  private readonly keptPages = injectLater(KEPT_PAGES);
  private readonly directoryContext = injectLater(DirectoryContext);

  private readonly signOuts = new SignOutCount('signOuts');
  private readonly ownSignOuts = new SignOutCount('ownSignOuts');
  /** The guest sign-in that is under way. */
  private guestSignIn?: Promise<MemberRecord | null>;

  constructor() {
    this.subscribeService
      .getObservable('sessionId')
      .pipe(
        // An empty first value only means that the stored member has not been read yet.
        filter((sessionId, index) => index > 0 || !!sessionId),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.checkDeviceLogin());
    this.subscribeService
      .getObservable('sdkMemberContext')
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe((member) => this.takeHostMember(member));
  }

  /** Signs the device in as a guest unless a session is held. */
  checkDeviceLogin(): void {
    if (!this.memberContext.isSignedIn() && !this.isAliApp()) this.deviceLogin();
  }

  /** Starts or joins a guest sign-in and resolves when it has ended, however it ended. */
  checkGuestLogin(): Promise<true> {
    return new Promise((resolve) => this.deviceLogin(() => resolve(true)));
  }

  /** One request serves all callers. They get the current member, or null when it brought none. */
  deviceLogin(callback?: (member: MemberRecord | null) => void): void {
    this.guestSignIn ??= this.signInGuest();
    void this.guestSignIn.then(callback);
  }

  /** Replaces the member after a sign-in. A new order session brings the same one again. */
  setMemberData(member: MemberRecord): void {
    const { memberContext } = this;
    if (!sameId(member.id, memberContext.member?.id)) memberContext.isFromWallet = false;
    if (hasLeft(memberContext.member, member)) {
      forgetGuestContact();
      this.keptPages().clearAll(MENUS);
      // Where no page has made the directory's store yet, it does not hear that another member has come.
      void this.directoryContext().forgetDeliveryAddress();
    }
    memberContext.clearMember();
    this.updateMemberData(member);
    if (memberContext.isMember()) void this.hostTakeover().saveByodMember(member);
  }

  /** Takes a changed profile or membership; what the record lacks of membership and session stays. */
  updateMemberData(member: MemberRecord): void {
    this.memberContext.setMember(member);
    void this.memberContext.save();
  }

  /**
   * Whether the address may sign somebody in. After a sign-out, only that of a link which has been
   * opened since may: Back also leads to those of the guest who has left.
   */
  get takesLinks(): boolean {
    return this.signOuts.isLinkNewer;
  }

  /** The same of the wallet around the page. It knows its user, whose session may just have ended. */
  get takesWallet(): boolean {
    return this.ownSignOuts.isLinkNewer;
  }

  /** Whether the page runs in the payment wallet's mini-program container. */
  isAliApp(): boolean {
    return this.platformService.isAliApp();
  }

  /** Ends the session on the back end. */
  logoutCallback(): Promise<unknown> {
    const address = `/api/v1/store/logout.json?brandId=${this.mainContext.brandId ?? ''}`;
    return firstValueFrom(this.dataService.get(address));
  }

  /**
   * The one way to sign out. It does not wait for the back end, which refuses an expired session.
   * Resolves when every store has let go of the member; a guest sign-in follows by itself.
   */
  async signOut({ keepQueueTicket, hasExpired }: SignOutOptions = {}): Promise<void> {
    this.logoutCallback().catch(() => undefined);
    this.signOuts.add();
    if (!hasExpired) this.ownSignOuts.add();
    this.configService.clearSessionId();
    this.configService.removeLocal('tessaly.member');
    // He may have ordered as a guest before, or in the phone app's ordering browser.
    if (!this.memberContext.isGuest()) forgetGuestContact();
    this.memberContext.logout();
    // Back must not show the next member what the pages hold of this one.
    this.keptPages().clearAll(MENUS);
    const published = wait();
    const removed = this.subscribeService.logout();
    if (!keepQueueTicket) this.forgetQueueTicket();
    await Promise.allSettled([
      published,
      removed,
      this.hostTakeover().saveByodMember(null),
      this.directoryContext().forgetDeliveryAddress(),
    ]);
  }

  /**
   * Ends the session that the back end has refused with this failure. Whoever has signed in since the
   * request was sent stays. Resolves with false when a member is here.
   */
  async endSession(refusal: unknown, options: SignOutOptions = {}): Promise<boolean> {
    const { configService, memberContext } = this;
    if (configService.refusedSession(refusal) === configService.getSessionId()) {
      const successor = this.memberOfOtherTab();
      if (successor) this.setMemberData(successor);
      else await this.signOut({ ...options, hasExpired: true });
    }
    return !memberContext.holdsMember();
  }

  /** A ticket belongs to whoever took it. */
  forgetQueueTicket(): void {
    this.configService.setLocal('queueContextStore', null);
    this.subscribeService.next('updateQueueTicket', { clear: true });
  }

  /** Who has signed in there since. A sign-out here would take him off the device as well. */
  private memberOfOtherTab(): MemberRecord | null {
    const { configService } = this;
    const sessionId = configService.getLocal<string>('session');
    const member = memberOf(configService.getLocal<MemberRecord>('member'));
    return member && sessionId !== configService.getSessionId() ? { ...member, sessionId } : null;
  }

  private async signInGuest(): Promise<MemberRecord | null> {
    const params = { deviceId: this.configService.getDeviceId() };
    const guest = await firstValueFrom(
      this.dataService
        .postWithParams<MemberRecord | null>('/api/v1/store/devicelogin.json', params)
        .pipe(catchError(() => of(null))),
    );
    this.guestSignIn = undefined;
    if (!guest?.sessionId) return null;
    // A slow answer must not replace a member who has signed in meanwhile.
    if (!this.memberContext.holdsMember()) this.setMemberData(guest);
    return this.memberContext.member;
  }

  private takeHostMember(member: SdkMemberRecord): void {
    this.configService.clearAll();
    if (member.sessionId) this.setMemberData(member);
    if (member.deviceId) this.configService.setDeviceId(member.deviceId);
    // What the guest has typed and chosen here since then counts.
    if (member.isBack) return;
    for (const field of ['name', 'email', 'phone', 'countryCode'] as const) {
      this.configService.setLocal(`tessaly-guest-${field}`, member[field] ?? '');
    }
    if (member.language) {
      this.translate.setFallbackLang(member.language);
      this.memberContext.setLang(member.language);
    }
  }
}
