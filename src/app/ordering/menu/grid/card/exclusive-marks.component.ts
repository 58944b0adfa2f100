/*
 * Draws the marks on a members-only tile: a label that is there in any case, and an "open in app"
 * layer that is added while the service reports that the page runs outside the app.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ExclusiveItemService } from '../../../../engine/menu/exclusive-item.service';

/** Lies over the tile of an item that only members can order, and only in the brand's app. */
@Component({
  selector: 'app-exclusive-marks',
  imports: [TranslatePipe],
  template: `
    @if (!exclusiveItemService.isInApp()) {
      <span class="layer">
        <span class="button small">
          <img src="assets/icons/svg/open-in-app.svg" alt="Open in App" aria-hidden="true" />
          {{ 'byod.components.member-exclusive.open-in-app' | translate }}
        </span>
      </span>
    }
    <span class="only">
      <img src="assets/icons/svg/member-exlusive.svg" alt="" />
      {{ 'byod.components.member-exclusive.member-exclusive' | translate }}
    </span>
  `,
  styleUrl: './exclusive-marks.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExclusiveMarksComponent {
  /**
   * Protected, because the template calls it. The component is OnPush and has no inputs, so the
   * layer is not reconsidered unless something marks this view for a check.
   */
  protected readonly exclusiveItemService = inject(ExclusiveItemService);
}
