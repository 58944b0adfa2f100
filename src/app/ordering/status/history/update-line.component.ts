/*
 * Shows the time of the last change and, after it, a spinner while busy, a refresh button if an
 * icon is named, or nothing. The time is hidden while busy, so an old one never stands beside the
 * spinner. All state comes from the parent, to which a press is passed on.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** When a list of orders last changed, with a button that loads it again. */
@Component({
  selector: 'app-update-line',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span class="grow">
      @if (time && !busy) {
        {{ 'byod.pages.order-detail-page.last-update-time' | translate }} {{ time }}
      }
    </span>
    @if (busy) {
      <span
        class="spinner"
        role="progressbar"
        [attr.aria-label]="'a11y.loading' | translate"
      ></span>
    } @else if (icon) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'a11y.refresh' | translate"
        (click)="refresh.emit()"
      >
        <app-icon source="mat" size="24" [name]="icon" />
      </button>
    }
  `,
  styles: `
    :host {
      height: 24px;
      padding-left: var(--gap-tight);
    }

    .icon-button,
    .spinner {
      color: var(--brand-ink);
    }

    .spinner {
      margin-right: var(--gap);
    }
  `,
  host: { class: 'side-by-side hint' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpdateLineComponent {
  /**
   * Shown as it is given; while it is empty, its label is left out as well.
   */
  @Input() time = '';
  /** Without one there is no button. */
  @Input() icon = '';
  /**
   * The spinner takes the button's place, so a running load cannot be started again from here.
   */
  @Input() busy = false;
  @Output() readonly refresh = new EventEmitter<void>();
}
