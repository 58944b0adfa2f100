import { DestroyRef, inject, Injectable, type OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { finalize, map, type Observable, pairwise, startWith } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { type MemberRecord, programmeBrand } from '../../../core/context/member/member-record';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderManager } from '../../../engine/order/order-manager';
import type { NavParams } from '../../../platform/navigation/nav-params';
import { PageQuery } from '../../../platform/navigation/page-query';
import { partnerNumber } from '../../../shared/member/partner-bar/partner-number';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';
import { DELAYS } from '../../../util/delays';
import { CheckoutState } from '../page/checkout-state';
import { CHALLENGE_PAGE, returnOf } from './sign-in-window';

export const PARTNER_TAB = 1;

const BIND_FAILED = 'byod.components.kavrilo-cart.kavrilo-bind-fail';
const LOGIN_FAILED = 'byod.components.kavrilo-cart.kavrilo-login-fail';
const REFUSED_CARD = 422;
/** Kept for the session while the page has given way to the partner's sign-in. */
const AWAITS_PARTNER = 'awaitsPartner';

/** What the partner's sign-in sends back. A `warning` of "1" says that there are rewards to use. */
type SignInReturn = Partial<Record<'cardNo' | 'kavriloToken' | 'warning', string | null>>;

/** The card of the partner programme: linking it, signing in with it, unlinking it. */
@Injectable()
export class PartnerCard implements OnDestroy {
  private readonly t = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly orderManager = inject(OrderManager);
  private readonly pageQuery = inject(PageQuery);
  private readonly overlay = inject(BusyOverlay);
  private readonly state = inject(CheckoutState);
  /** The phone app and its ordering browser open no windows. */
  private readonly signsInHere = this.platformService.isSDK() || this.platformService.isNative();
  private returned: SignInReturn = {};
  /** The question about the partner's rewards has yet to be asked. */
  private checkAlertKavriloReward = false;

  /** The number in the form. */
  kavriloCardNo = this.memberCardNo ?? '';
  /** The guest has not agreed that another card replaces the linked one. */
  needOverwriteConfirmation = false;
  /** The form that links a card is open, or the question that unlinks it. */
  expandPanel = false;

  get memberCardNo(): string | undefined {
    return this.memberContext.member?.extra?.kavriloCardNo;
  }

  /** A member's card, else the one that a guest has given for this order. */
  get linkedCardNo(): string | undefined {
    return this.memberCardNo || this.orderManager.order?.kavriloId;
  }

  /** The member has signed in at the partner's, and not only named a number. */
  get isVerified(): boolean {
    return !!this.memberContext.member?.extra?.isKavriloLogin;
  }

  private get brandId() {
    return programmeBrand(this.context);
  }

  /** Takes what the partner's sign-in has sent back, and picks the tab that the guest is tied to. */
  start(navParams: NavParams): void {
    // Only after a sign-in that began here: a link could bring anybody's card.
    const isAwaited = LocalStorageService.getSessionStorage<boolean>(AWAITS_PARTNER);
    LocalStorageService.setSessionStorage(AWAITS_PARTNER, false);
    if (isAwaited || this.platformService.isSDK()) this.processKavriloCallback(navParams);
    if (this.isVerified || this.linkedCardNo) this.showPartnerTab();
    this.followMembersCard();
  }

  /** The cart outlasts a sign-out; a member's card must not stay on it for whoever comes next. */
  ngOnDestroy(): void {
    const { order } = this.orderManager;
    if (order && order.kavriloId === this.memberCardNo) order.kavriloId = undefined;
  }

  /** After a price: asks, once, a guest who is back from the partner about using its rewards. */
  offerRewards(showRewards: () => void): void {
    const { kavriloToken, warning } = this.returned;
    const hasRewards = (warning === '1' && !kavriloToken) || (warning === '0' && this.isVerified);
    if (!hasRewards || this.needOverwriteConfirmation || !this.checkAlertKavriloReward) return;
    this.checkAlertKavriloReward = false;
    this.dropFromAddress('warning', 'status');
    this.confirm('byod.pages.checkout-page.use-kavrilo-reward-alert', showRewards);
  }

  onKavriloChange(typed: string): void {
    this.kavriloCardNo = partnerNumber(typed);
  }

  /** Links the typed number ("card"), or the one that the partner's sign-in has named. */
  kavriloBind(source: 'card' | 'account' = 'account'): void {
    const { cardNo, kavriloToken } = source === 'account' ? this.returned : ({} as SignInReturn);
    const number = cardNo || this.kavriloCardNo;
    this.showPartnerTab();
    this.expandPanel = false;
    if (this.memberContext.isMember()) return this.save(number, kavriloToken ?? undefined);

    const query = { brandId: this.brandId, type: 'kavriloId', code: number };
    this.whileBusy(this.dataService.get('/api/v1/crm/verify/code.json', query)).subscribe({
      next: () => this.linked(number),
      error: (error: unknown) => this.tell(this.t.instant(BIND_FAILED), error),
    });
  }

  unlinkKavrilo(): void {
    this.expandPanel = false;
    this.setCardNo('');
    if (this.memberContext.isMember()) this.save('');
  }

  /** Opens the partner's sign-in: in a window, or in the page itself where there is none. */
  kavriloLogin(): void {
    const inPage = this.signsInHere;
    // Browsers let a window open only in the tap itself, before its address is known.
    const signInWindow = inPage ? null : window.open();
    const store = `store/${this.orderManager.store?.id}`;
    const path = inPage
      ? `re/${store}/mode/${this.orderManager.mode}?${location.search.slice(1).replace('back=true', 'back=false')}`
      : `${store}/${CHALLENGE_PAGE}`;
    const returnUrl = `${location.origin}/order/${path}`;
    const query = { brandId: this.context.crm?.brandId ?? this.brandId, device: 'WIN', returnUrl };

    const fail = (error?: unknown) => {
      signInWindow?.close();
      this.tell(this.t.instant(LOGIN_FAILED), error);
    };
    this.whileBusy(this.dataService.get('/api/v1/crm/kavrilo/loginurl.json', query)).subscribe({
      next: (address) => {
        if (this.destroyRef.destroyed) signInWindow?.close();
        // An address of another kind would run as a script of ours.
        else if (typeof address !== 'string' || !/^https?:\/\//i.test(address)) fail();
        else if (inPage) this.leaveForSignIn(address);
        else if (signInWindow) this.ssoWindowOpen(signInWindow, address);
        else fail();
      },
      error: fail,
    });
  }

  private leaveForSignIn(address: string): void {
    LocalStorageService.setSessionStorage(AWAITS_PARTNER, true);
    location.assign(address);
  }

  private followMembersCard(): void {
    this.memberContext
      .listen('member')
      .pipe(
        map(() => this.memberCardNo),
        startWith(this.memberCardNo),
        pairwise(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(([before, now]) => before && before !== now && this.setCardNo(now ?? ''));
  }

  private ssoWindowOpen(signInWindow: Window, address: string): void {
    if (signInWindow.closed) return;
    signInWindow.location.assign(address);
    returnOf(signInWindow)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((query) => this.processKavriloCallback(query));
  }

  private processKavriloCallback(query: { get(name: string): string | null | undefined }): void {
    const [cardNo, kavriloToken, warning] = ['cardNo', 'kavriloToken', 'warning'].map((name) =>
      query.get(name),
    );
    this.returned = { cardNo, kavriloToken, warning };
    this.checkAlertKavriloReward = true;

    const { memberCardNo } = this;
    this.needOverwriteConfirmation = !!kavriloToken && !!memberCardNo && cardNo !== memberCardNo;
    if (this.needOverwriteConfirmation) {
      this.confirm(
        'byod.pages.checkout-page.bind-kavrilo-overwrite-confirmation',
        () => {
          this.needOverwriteConfirmation = false;
          this.kavriloBind();
        },
        () => this.dropFromAddress('warning', 'status', 'cardNo', 'kavriloToken'),
      );
    } else if (warning === '0' || (kavriloToken && cardNo)) {
      this.kavriloBind();
      this.state.askForPrice();
    }
  }

  /** Writes the number into the member's record; an empty one unlinks. */
  private save(kavriloCardNo: string, kavriloToken?: string): void {
    this.dropFromAddress('cardNo', 'kavriloToken');
    const card = { kavriloCardNo, ...(kavriloToken && { kavriloToken }) };
    const form = { brandId: this.brandId, ...card, device: 'WIN', checkKavrilo: true };
    const saving = this.dataService.putWithParams<MemberRecord>('/api/v1/crm/member.json', form);
    this.whileBusy(this.memberRefresh.change(saving)).subscribe({
      next: (member) => {
        this.memberContext.setMember(member);
        void this.memberContext.save();
        this.linked(kavriloCardNo);
      },
      error: (error: unknown) => {
        const { status } = readFailure(error);
        // Without a status no answer came, and there is nothing of the back end's to show.
        if (!status) return this.dialogService.showError(error);
        this.tell(status === REFUSED_CARD ? this.t.instant(BIND_FAILED) : String(status), error);
      },
    });
  }

  /** A cart that has left the checkout takes no card: it may be the next guest's by then. */
  private linked(cardNo: string): void {
    if (this.destroyRef.destroyed) return;
    this.setCardNo(cardNo);
    this.state.askForPrice({ afterPartnerBind: true, delay: DELAYS.partnerBindPricing });
  }

  private setCardNo(cardNo: string): void {
    this.kavriloCardNo = cardNo;
    if (this.orderManager.order) this.orderManager.order.kavriloId = cardNo;
  }

  private showPartnerTab(): void {
    this.state.selectedPointCollectionTabIndex = PARTNER_TAB;
  }

  private whileBusy<T>(request: Observable<T>): Observable<T> {
    this.overlay.show();
    return request.pipe(
      sameSession(this.configService),
      finalize(() => this.overlay.hide()),
    );
  }

  private tell(title: string, error: unknown): void {
    // The overlay goes first, or it would take the focus back from the alert.
    this.overlay.hide();
    this.dialogService.showAlert(title, readFailure(error).text);
  }

  private confirm(question: string, onYes: () => void, onNo?: () => void): void {
    this.dialogService
      .showConfirm('', this.t.instant(question))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((answer) => (answer === 'confirm' ? onYes() : onNo?.()));
  }

  /** What has been acted on must not be acted on again after a reload. */
  private dropFromAddress(...names: string[]): void {
    if (!names.some((name) => this.state.navParams.get(name))) return;
    void this.pageQuery.remove(...names);
  }
}
