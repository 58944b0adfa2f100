/*
 * Adapts the staged sign-in of StagedSignInPage to the older flow. The base class brings the
 * forms, the outcome and the navigation; what is set here is the login address, the tabs and the
 * details of the login record. A guest has two ways on: one drops the return address and starts an
 * order from the navigation parameters, the other goes back to the return address. Both mark the
 * member context first, so that the guest choice stands before any navigation begins.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HomeService } from '../../../../platform/container/home.service';
import { CrmRoutingService } from '../../../../platform/navigation/crm-routing.service';
import type { OrderNowRequest } from '../../../../platform/navigation/targets/order-now';
import { OrderNowService } from '../../../../platform/navigation/targets/order-now.service';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { SignInFormsComponent } from '../../../signin/kit/staged/sign-in-forms.component';
import { SignInIntroComponent } from '../../../signin/kit/staged/sign-in-intro.component';
import type { SignInSetup } from '../../../signin/kit/staged/sign-in-setup';
import { StagedSignInPage } from '../../../signin/kit/staged/staged-sign-in-page';
import { waysOut } from '../../../signin/kit/staged/ways-out';
import { OutsideSignInsComponent } from '../../../signin/social/outside-sign-ins.component';

/** Sign-in of the older flow. A guest goes on to the order by themselves, not by whoever asked. */
@Component({
  selector: 'app-login-page',
  imports: [
    OutsideSignInsComponent,
    SignInFormsComponent,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './login-page.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginPageComponent extends StagedSignInPage {
  protected readonly setup: SignInSetup = {
    loginAddress: '/api/v1/crm/login.json',
    tabs: ['email', 'phone'],
    directTypes: ['tarnix300'],
  };

  private readonly homeService = inject(HomeService);
  private readonly crmRoutingService = inject(CrmRoutingService);
  private readonly ordering = inject(OrderNowService);

  protected readonly waysOut = waysOut(this.navParams, this.settingManager);

  /** By e-mail, the member's texts come in all languages. */
  protected override signInRecord(): object {
    // For a phone this is false, and spreading false adds nothing, so the record of the base class
    // stays as it is. For e-mail, 'multi' has to be spread last to replace a locale that is
    // already there.
    const language = this.forms.type === 'email' && { locale: 'multi' };
    return { ...super.signInRecord(), ...language };
  }

  protected forgotPassword(): void {
    // The contact typed so far goes along, so its fields lie beside the type in the parameters of
    // the reset page.
    this.crmRoutingService.goReset({ type: this.forms.type, ...this.forms.contact });
  }

  protected continueAsGuest(): void {
    // Read before the modals close, because the callback below runs later and should not depend on
    // the parameters of a page that is gone.
    const order = this.wantedOrder();
    // The guest goes to the order instead, so the return address must not stay behind for a later
    // sign-in to follow.
    this.outcome.returnAddress.forget();
    this.memberContext.continueAsGuest = true;
    this.routingService.navigateCloseAllModal({
      actionAfterClosed: () => this.ordering.orderNowHandle(order),
    });
  }

  protected skip(): void {
    this.memberContext.continueAsGuest = true;
    // Unlike continueAsGuest(), this uses the return address and starts no order.
    this.outcome.returnAddress.return();
  }

  /** Where the opener would have the guest order. */
  private wantedOrder(): OrderNowRequest {
    const of = (name: string) => this.navParams.get(name);
    // Accepts the boolean true from an opener as well as the text 'true'; a missing parameter
    // becomes 'undefined' or 'null' as text and so counts as false.
    const isSet = (name: string) => String(of(name)) === 'true';
    return {
      storeMode: isSet('storeMode'),
      miniapp: isSet('miniapp'),
      courtMode: isSet('courtMode'),
      storeId: of('storeId'),
      mode: this.navParams.get('mode') ?? this.homeService.orderContext?.mode,
      brandId: of('brandId'),
      key: of('key'),
      spot: of('spot'),
    };
  }
}
