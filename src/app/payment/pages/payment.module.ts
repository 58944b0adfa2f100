/*
 * Turns the payment pages into child routes. Each page in the list is routed under the path its
 * own static `getPage()` returns, so the address is changed in the page's class and not here.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MpgsCreditcardPageComponent } from './cards/mpgs-creditcard-page.component';
import { StripeCreditcardPageComponent } from './cards/stripe-creditcard-page.component';
import { StatusPageComponent } from './status/status-page.component';
import { EftPaymentComponent } from './wallets/eft-payment.component';
import { MpgsApplePageComponent } from './wallets/mpgs-apple-page.component';
import { MpgsGooglePageComponent } from './wallets/mpgs-google-page.component';

const PAGES = [
  StripeCreditcardPageComponent,
  MpgsCreditcardPageComponent,
  MpgsGooglePageComponent,
  MpgsApplePageComponent,
  EftPaymentComponent,
];

/**
 * `status/success` opens the status page with `success` as its `status` parameter, while
 * `mpgs-apple` comes from the Apple page's `getPage()`.
 */
const ROUTES: Routes = [
  { path: 'status/:status', component: StatusPageComponent },
  ...PAGES.map((component) => ({ path: component.getPage(), component })),
];

/** One page for each way to pay the order of `OrderService`. It belongs under the member area. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class PaymentModule {}
