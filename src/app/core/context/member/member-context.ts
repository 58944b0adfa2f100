import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Id, sameId } from '../../../model/id';
import type { Agreement } from '../../../model/member/agreement';
import type { Offer } from '../../../model/order/offer';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Reward } from '../../../model/order/reward';
import type { Brand } from '../../../model/store/brand';
import type { Court } from '../../../model/store/court';
import type { Crm } from '../../../model/store/crm';
import type { Location } from '../../../model/store/location';
import type { Store } from '../../../model/store/store';
import type { FormDefinitions } from '../../../util/forms/form-definitions';
import { globalContext } from '../../../util/tessaly';
import { ConfigService } from '../../backend/profile/config.service';
import { BaseContext } from '../base-context';
import { copyMembers } from '../copy-members';
import type { ContextConfig } from '../init/context-config';
import type { HostApp } from '../init/host-app';
import type { BrandGroup, PaymentConfig } from '../init/init-document';
import { MainContext } from '../main-context';
import { memberKey } from '../saving/storage-keys';
import { SettingManager } from '../setting-manager';
import {
  memberOf,
  type MemberRecord,
  type MembershipRecord,
  type SavedMember,
} from './member-record';
import { isProgrammeOpen, isRecruiting } from './programme-rules';

export type LoginHandler = (member?: MemberRecord | null) => void;

// prettier-ignore
const CONTEXT_MEMBERS = [
  'form', 'brand', 'store', 'location', 'crm', 'brandId', 'storeId', 'currency',
] as const;

/**
 * Who is signed in, and what the brand's loyalty programme allows. It copies the brand and makes
 * its storage key when it is created, so it must not exist before the first init document.
 */
@Injectable({ providedIn: 'root' })
export class MemberContext extends BaseContext<SavedMember> {
  /** Runs after a successful sign-in. */
  static LoginHandler: LoginHandler | null = null;
  /** The same, for a sign-in that the host app carries out. */
  static sdkHandler: LoginHandler | null = null;
  static processedMemberLogin = false;
  static processedMemberRewardPage = false;

  static setLoginHandler(handler: LoginHandler | null): void {
    MemberContext.LoginHandler = handler;
  }

  static setSdkHandler(handler: LoginHandler | null): void {
    MemberContext.sdkHandler = handler;
  }

  static shareLoginHandlerToSDK(): void {
    MemberContext.sdkHandler = MemberContext.LoginHandler;
  }

  private readonly configService = inject(ConfigService);
  private readonly mainContext = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private loginSteps: string[] = [];
  private hasSignedOut = false;

  member: MemberRecord | null = null;
  membership: MembershipRecord | null = null;
  /** The session id of the restored record. */
  session?: string | null;
  /** The wallet around the page has signed the member in, and may name another one the next time. */
  isFromWallet?: boolean;
  /** Resolves when the saved record has been taken, or turned out missing. */
  readonly restored: Promise<void>;

  form?: FormDefinitions | null;
  group?: BrandGroup | null;
  groupId?: string | number;
  brand?: Brand | null;
  brandId?: string | number | null;
  court?: Court | null;
  courtId?: string | number;
  store?: Store | null;
  storeId?: string | number | null;
  location?: Location;
  crm?: Crm | null;
  currency?: string | null;
  currencySign: string | null = '$';
  // These come with the store directory, as do `payments`.
  languages?: string[];
  country?: string;
  config?: ContextConfig;
  agreements?: Agreement[];

  availableRewards: Offer[] = [];
  rewards: Reward[] = [];
  payments: PaymentConfig[] | null = [];
  privateMessages: unknown[] = [];
  publicNotices: unknown[] = [];
  allInOneMessage: unknown[] = [];
  oneTimeMessagePopupShownTimeStamp: number | null = null;
  continueAsGuest?: boolean;
  /** Where to go on after sign-in. */
  returnUrl?: string | null;
  /** The browser's pending install prompt. */
  deferredPrompt:
    (Event & { prompt?(): unknown; userChoice?: Promise<{ outcome: string }> }) | null = null;
  appName = '';
  refresh = false;
  directoryData?: unknown;
  app?: HostApp;

  constructor() {
    super();
    this.initFromContext();
    this.bind(['member', 'membership', 'group', 'groupId', 'court', 'courtId']);
    this.restored = this.restore();
    this.listen('firstLoadEmbeddedContext')
      .pipe(takeUntilDestroyed())
      .subscribe((document) => this.followBrand(document?.context?.brandId));
  }

  get userLang(): string {
    return this.mainContext.userLang;
  }

  /** The steps still required after sign-in. Takes a list, or a text such as "login,verify". */
  get loginFlow(): string[] {
    return this.loginSteps;
  }

  set loginFlow(steps: string[] | string | null | undefined) {
    this.loginSteps = typeof steps === 'string' ? (steps.match(/[^,\s]+/g) ?? []) : (steps ?? []);
  }

  initFromContext(): void {
    const context = globalContext();
    Object.assign(this, Object.fromEntries(CONTEXT_MEMBERS.map((name) => [name, context[name]])));
    this.currencySign = context.currencySign ?? '$';
    this.contextId = memberKey(context);
  }

  setMember(member: MemberRecord): void {
    if (member.sessionId) this.configService.setSessionId(member.sessionId);
    this.mainContext.setMember(member);
  }

  /** The device's guest, or nobody yet. */
  isGuest(): boolean {
    return !memberOf(this.member);
  }

  /** Says who it is. The device's guest has an id as well, and is nobody. */
  get memberId(): Id | undefined {
    return memberOf(this.member)?.id;
  }

  /** Unlike `memberOf`, it wants the record to say so: that of a host app may leave it open. */
  isMember(): boolean {
    return this.member?.guest === false || this.member?.guest === 0;
  }

  /** Whether any session is held, a device guest's included. */
  isSignedIn(): boolean {
    return !!this.configService.getSessionId();
  }

  /** A member with a session: that of a stored one may have ended. */
  holdsMember(): boolean {
    return this.isSignedIn() && !this.isGuest();
  }

  /** A member who has yet to verify a contact or to fill in the profile. */
  isLimitedMember(): boolean {
    return this.isMember() && ['verify', 'fillprofile'].some((s) => this.loginFlow.includes(s));
  }

  canRegister(): boolean {
    return isRecruiting(this.crm);
  }

  canLogin(mode?: OrderMode | null): boolean {
    return !this.settingManager.get('hideLoginBtn') && this.crmAvailable(mode);
  }

  crmAvailable(mode?: OrderMode | null): boolean {
    return isProgrammeOpen(this, mode);
  }

  setAvailableRewards(rewards: Offer[] | null | undefined): void {
    this.availableRewards = rewards ?? [];
    void this.save();
  }

  clearMember(): void {
    this.hasSignedOut = true;
    this.member = this.membership = null;
    this.configService.clearSessionId();
  }

  /** Forgets the copied context and the membership; the member stays. */
  clear(): void {
    this.brand = this.brandId = this.store = this.storeId = null;
    this.currencySign = this.currency = this.crm = this.form = this.payments = null;
    this.directoryData = this.membership = null;
    this.availableRewards = [];
    this.loginFlow = [];
  }

  /** Leaves the session id alone; screens sign out through `signOut` of the manager. */
  logout(): void {
    this.hasSignedOut = true;
    this.isFromWallet = false;
    this.member = this.membership = null;
    this.mainContext.logout();
    this.privateMessages = [];
    this.publicNotices = [];
    this.allInOneMessage = [];
    this.availableRewards = [];
    this.loginFlow = [];
    void this.save();
  }

  /** Switches screens, requests and content to a language. */
  setLang(language: string): void {
    this.subscribeService.next('language', language);
  }

  override makeSaveData(): SavedMember {
    if (this.isGuest()) this.loginFlow = [];
    const { member, membership, isFromWallet, userLang, availableRewards, loginFlow } = this;
    return {
      ...{ member, membership, isFromWallet, userLang, availableRewards, loginFlow },
      contentLang: userLang,
      session: this.configService.getSessionId(),
    };
  }

  /** The record is older than a sign-in or sign-out while it was read. */
  override restoreSavedData(record: SavedMember): void {
    if (this.hasSignedOut) return;
    if (this.member && !sameId(this.member.id, record.member?.id)) return;
    copyMembers(this, record);
  }

  /** Picking another region loads another brand. Member and session stay. */
  private followBrand(brandId?: string | number): void {
    if (!brandId || sameId(brandId, this.brandId)) return;
    const formerKey = this.contextId;
    this.initFromContext();
    void this.save();
    // Left behind, the record would outlive a sign-out and return with the former region.
    if (formerKey && formerKey !== this.contextId) void this.remove(formerKey);
  }
}
