/*
 * Frames the tracking page of the order that the opener passed along. The sandbox lets that page
 * run scripts and keep its own origin, but not submit forms, open windows or navigate the app
 * away, as those permissions are not listed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { SanitizePipe } from '../../../ui/pipes/sanitize.pipe';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

/** The delivery partner's page that follows the driver of an order. */
@Component({
  selector: 'app-track-driver-dialog',
  imports: [DialogFrameComponent, SanitizePipe, TranslatePipe],
  template: `
    @let heading = 'byod.dialogs.track-driver.track-driver' | translate;
    <app-dialog-frame [heading]="heading">
      <iframe
        sandbox="allow-scripts allow-same-origin"
        [src]="order?.deliveryTracker?.url | sanitize"
        [title]="heading"
      ></iframe>
    </app-dialog-frame>
  `,
  styleUrl: './outside-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TrackDriverDialogComponent {
  /**
   * Read once, on creation. The cast checks nothing, so the template reaches the address with `?.`
   * in case the order or its tracker is missing.
   */
  protected readonly order = inject(RoutingService).getAuxInput()['order'] as
    PlacedOrder | undefined;
}
