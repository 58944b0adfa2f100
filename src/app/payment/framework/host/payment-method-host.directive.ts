import { Directive, inject, ViewContainerRef } from '@angular/core';

/** Marks the place of the chosen method's component: `<ng-template paymentMethodHost />`. */
@Directive({ selector: '[paymentMethodHost]' })
export class PaymentMethodHostDirective {
  readonly viewContainerRef = inject(ViewContainerRef);
}
