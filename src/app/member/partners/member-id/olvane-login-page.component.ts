/*
 * Signs a member in with one field, the member ID, and then closes the modals and starts an order.
 * DirectSignInPage runs the sign-in: it takes the record from credentials() and calls leave() for
 * the way out, both of which are given here. The order is put together from the parameters of the
 * opener and, where those are silent, from the address of the current route.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../model/order/order-mode';
import type { OrderNowRequest } from '../../../platform/navigation/targets/order-now';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { TextFieldComponent } from '../../../shared/forms/text-field.component';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { errorTextOf } from '../../signin/kit/fields/field-errors';
import { FocusesFirstField } from '../../signin/kit/fields/focuses-first-field.directive';
import { SignInFrameComponent } from '../../signin/kit/frame/sign-in-frame.component';
import { SignInIntroComponent } from '../../signin/kit/staged/sign-in-intro.component';
import { DirectSignInPage } from '../common/direct-sign-in-page';

/** Signs in with the member's number alone, and leads straight to the order. */
@Component({
  selector: 'app-login-page',
  imports: [
    FocusesFirstField,
    ReactiveFormsModule,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <app-sign-in-frame logo banner>
      <app-sub-bar bar />
      <app-sign-in-intro text="crm.login.login-page.olvane-passport-member-login" />
      <form appFocusesFirstField [formGroup]="loginForm" (ngSubmit)="onLogin()">
        <app-text-field
          [control]="code"
          [label]="'Member ID' | translate"
          [maxLength]="50"
          [errorKey]="errorTextOf(code, { required: 'crm.login.require' })"
        />
        <button type="submit" class="button primary wide">
          {{ 'crm.login.login-page.login' | translate }}
        </button>
      </form>
    </app-sign-in-frame>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OlvaneLoginPageComponent extends DirectSignInPage {
  private readonly ordering = inject(OrderNowService);

  protected override readonly setup = { method: 'memberId', registersPushToken: true };
  /**
   * The same control serves the text field and the form group, so the value, the error text and
   * the form agree without any copying.
   */
  protected readonly code = new FormControl('', Validators.required);
  protected readonly loginForm = new FormGroup({ code: this.code });
  /**
   * The template can reach only members of the class, so the imported function is made one.
   */
  protected readonly errorTextOf = errorTextOf;

  protected credentials(): object {
    // The type 'code' marks this as a sign-in without a password; the country comes from the
    // context and not from the member.
    return { code: this.code.value, type: 'code', country: this.context.country };
  }

  protected override leave(): void {
    // Has to be read before navigating, because closing the modals changes the current route from
    // which part of the order is taken.
    const order = this.wantedOrder();
    this.routingService.navigateCloseAllModal({
      actionAfterClosed: () => this.ordering.orderNowHandle(order),
    });
  }

  /** At the store and the table of the page under the dialog, unless its opener says otherwise. */
  private wantedOrder(): OrderNowRequest {
    const address = this.routingService.getCurrentRoute();
    // The opener comes first and the address is the fallback. Only null and undefined fall
    // through, so an empty text given by the opener still counts and hides the value in the
    // address.
    const of = (name: string) =>
      this.navParams.get(name) ?? this.routingService.getNavParams(address, name);
    // 'storeId' is looked up in both places before 'store' is tried. With store 5 from the opener
    // and storeId 9 in the address, the result is 9.
    const storeId = of('storeId') ?? of('store');
    return {
      storeMode: !!storeId,
      storeId,
      mode: of('mode') as OrderMode,
      brandId: of('brandId'),
      key: of('key'),
      spot: of('spot'),
    };
  }
}
