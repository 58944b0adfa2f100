/*
 * Hands the no-service code from the navigation parameters to the panel that explains it. For
 * `courtClosed` it also requests the court's menu record and stores it as `court` in the shared
 * context, where it outlives the request.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { catchError, EMPTY } from 'rxjs';
import { onlyWhile } from '../../../../core/answers';
import { DeliveryService } from '../../../../engine/directory/delivery/delivery.service';
import { isPageShown } from '../../../../platform/navigation/pages/page-shown';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { BasePage } from '../../../../ui/base-page';
import { NoServiceComponent } from './no-service.component';

/** Says why a food court takes no orders. */
@Component({
  selector: 'app-no-service-page',
  imports: [ContainerLayoutComponent, NavBarComponent, NoServiceComponent],
  template: `
    <app-container-layout>
      <app-nav-bar nav menu language user back />
      <app-no-service center [errorType]="code" />
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoServicePageComponent extends BasePage implements OnInit {
  private readonly deliveryService = inject(DeliveryService);

  code: string | null = null;

  override ngOnInit(): void {
    super.ngOnInit();
    // A missing parameter is bound to the panel as null, which replaces the panel's own default of
    // `closed`.
    this.code = this.navParams.get('code') ?? null;
    // Other codes, null included, send no request, so `context.court` keeps what it held. The same
    // is true when the request fails: `EMPTY` completes without a value, and the assignment in
    // `subscribe` does not run.
    if (this.code !== 'courtClosed') return;
    // The court's own message is part of its menu record.
    this.deliveryService
      .getCourtMenu(this.navParams.get('courtId'))
      // Whoever has gone on may be ordering from a store of its own.
      .pipe(
        onlyWhile(() => isPageShown(this.router, this.route)),
        catchError(() => EMPTY),
      )
      .subscribe((court) => (this.context.court = court));
  }
}
