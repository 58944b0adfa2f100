import { Directive, inject, type OnDestroy, type OnInit } from '@angular/core';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { BaseRedirectComponent } from '../../framework/base/base-redirect.component';
import { finishByType } from '../../framework/base/finish';
import type { PostedCharge } from '../../framework/methods/payment-records';
import type { RedirectRow, WalletApp } from './redirect-row';
import type { AppLinks } from './ways-back';

/** Runs a redirect provider from its row. Most subclasses are nothing else, as GCash is. */
@Directive()
export abstract class RedirectPaymentComponent
  extends BaseRedirectComponent
  implements OnInit, OnDestroy
{
  static override readonly row: RedirectRow;

  protected readonly bridge = inject(ShellBridge);
  private readonly hostTakeover = inject(HostTakeover);
  private readonly provider = (this.constructor as typeof RedirectPaymentComponent).row;
  private readonly webWayBack = this.wayBack;
  private readonly walletApp: WalletApp | false | undefined;

  constructor() {
    super();
    const { provider } = this;
    if (provider.hideable && this.settingManager.get('disappearPaymentTitleAtComponent')) {
      this.heading = undefined;
    }

    if (provider.ownCopy) this.paymentConfig = { ...this.paymentConfig };
    Object.assign(this.paymentConfig, provider.additions?.(this.situation()));
    if (provider.guestOptions) this.generateGuestInfoForm(provider.guestOptions());
    this.walletApp = provider.walletApp?.(this.situation(), this.paymentConfig);

    this.setWayBack(false);
    if (provider.hasPendingUrl) this.pendingUrl = this.wayBack.returnUrl;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.walletApp) void this.checkAvailable(this.walletApp);
  }

  override ngOnDestroy(): void {
    this.unsubScribeorderJsonResponse(!this.provider.clearsAnswerOnLeaving);
  }

  protected override redirectHandle(order: PlacedOrder, charge: PostedCharge): void {
    const rule = this.provider.finish ?? finishByType;
    const finish = rule(this.posted(order, charge));
    if (this.provider.clearsAnswerOnLeaving && 'goTo' in finish) {
      this.orderContext.clearResponsePostedOrderJson();
    }
    this.finish(finish);
  }

  /** A shell that cannot tell is no reason to keep the guest from paying. */
  private async checkAvailable({ ios, android, missing }: WalletApp): Promise<void> {
    const key = this.platformService.getNativePlatform() === 'ios' ? ios : android;
    const answer = await this.bridge.core.isInstalledApp({ key }).catch(() => null);
    if (!answer) return;
    this.paymentInfoIsValid = answer.install;
    if (!answer.install) this.dialogService.showAlert('', this.t.instant(missing));
    this.setWayBack(true);
  }

  private setWayBack(isAppKnown: boolean): void {
    const { webWayBack, provider } = this;
    const { universalUrl, ...changed } =
      provider.wayBack?.(webWayBack, this.appLinks(isAppKnown)) ?? {};
    this.wayBack = { ...webWayBack, ...changed };
    if (universalUrl) this.paymentConfig['universalUrl'] = universalUrl;
  }

  private appLinks(isAppKnown: boolean): AppLinks {
    const situation = this.situation();
    const platform = this.platformService.getNativePlatform();
    const scheme = this.context.domain?.[`${platform}Scheme`];
    const universalLink = this.hostTakeover.deeplinkMember?.universalLink;
    return {
      situation,
      platform,
      origin: location.origin,
      isAppKnown,
      ...(situation.inShell && { scheme }),
      ...(situation.inHostApp && { universalLink }),
    };
  }
}
