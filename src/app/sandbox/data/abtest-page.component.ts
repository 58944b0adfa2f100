/*
 * Asks the tag manager for an experiment through gtag while the page is being built, and copies
 * the variant number and the experiment name into fields that the template prints. The number also
 * picks the colour of the centre block. The button sends a made-up order to the analytics service,
 * so a purchase can be reported without buying anything.
 */
import { ChangeDetectionStrategy, Component, inject, NgZone } from '@angular/core';
import { Order } from '../../model/order/order';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { BasePage } from '../../ui/base-page';
import { globalTessaly } from '../../util/tessaly';

/** Joins the tag manager's experiment, shows the variant that it draws, and reports a purchase. */
@Component({
  selector: 'app-abtest-page',
  imports: [ContainerLayoutComponent],
  template: `
    <app-container-layout>
      <div nav class="bar"></div>
      <p over>layout=over</p>
      <p notice>layout=notice</p>
      <p nav2>layout=nav2</p>
      <div header>
        <p>layout=header</p>
        <p>Version: {{ version }}</p>
        <p>EXP VAR: {{ variant }}</p>
        <p>EXP ID: {{ expName }}</p>
      </div>
      <div center>
        <p>layout=center</p>
        <div class="variant" [style.background]="colors[variant]"></div>
        <button type="button" id="purchase-test" class="button primary" (click)="buyNow()">
          BUY NOW
        </button>
      </div>
      <p action>layout=action (DEFAULT MOBILE, TABLET ONLY)</p>
      <p footer>layout=footer (DEFAULT DESKTOP ONLY)</p>
      <p status>layout=status (DEFAULT MOBILE ONLY)</p>
    </app-container-layout>
  `,
  styleUrl: './abtest-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AbtestPageComponent extends BasePage {
  private readonly zone = inject(NgZone);

  /**
   * Stays 0 until the callback comes, and for good where the page has no gtag: the block is then
   * pink and the experiment name empty.
   */
  variant = 0;
  expName = '';
  /** The ground of the centre block, by variant. */
  readonly colors = ['pink', 'purple', 'green'];
  /** The app's; a browser has only that of the page. */
  readonly version = this.platformService.getVersion() || (globalTessaly().version ?? 'unknown');

  constructor() {
    super();
    // The callback is run by a script outside Angular, so zone.run brings both writes into the
    // zone and the view is checked after them. Variant 2 turns the block green; a number above 2
    // finds no colour.
    window.gtag?.('event', 'optimize.callback', {
      callback: (variant: number, experiment: string) =>
        this.zone.run(() => {
          this.variant = variant;
          this.expName = experiment;
        }),
    });
    // Both are sent on opening, without waiting for a variant.
    this.analyticsService.trackStartAB();
    this.analyticsService.trackSelectMode('takeaway');
  }

  protected buyNow(): void {
    const totals = { total: 10, grandTotal: 10, discount: 0 };
    // The totals are laid over a new Order, so each click reports the same grand total of 10 with
    // no discount.
    const order = Object.assign(new Order(), totals, { business: '2022-03-14' });
    void this.analyticsService.trackPurchase(order);
  }
}
