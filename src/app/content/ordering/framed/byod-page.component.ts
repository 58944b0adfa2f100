/*
 * Shows the ordering page that the build settings name in a frame of full height, and draws
 * nothing if they name none.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { PageFrameComponent } from './page-frame.component';

/** The ordering pages of one store, in a frame that fills the screen. */
@Component({
  selector: 'app-byod-page',
  imports: [PageFrameComponent, TranslatePipe],
  template: `
    @if (iframeSrc) {
      <app-page-frame [address]="iframeSrc" [name]="'crm.ordering.ordering' | translate" />
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodPageComponent {
  /**
   * Read once, as the page is created. The template tests it first, so a missing address never
   * reaches the frame.
   */
  readonly iframeSrc = BUILD_SETTINGS.embeddedOrderingPage;
}
