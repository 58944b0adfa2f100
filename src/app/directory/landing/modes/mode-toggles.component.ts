/*
 * Renders the modes as a plain tab list and emits the tapped one. It holds no selection of its
 * own: aria-selected follows the selected input, so a tap shows only once the parent has passed
 * the mode back.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../model/order/order-mode';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** The ways to order in one row, each with its symbol. The page brings the style of its tabs along. */
@Component({
  selector: 'app-mode-toggles',
  imports: [ArrowKeysDirective, IconComponent, TranslatePipe],
  template: `
    <div
      class="page-tabs"
      role="tablist"
      appArrowKeys
      [attr.aria-label]="'directory.pages.mode-store-selector-page.order-type' | translate"
    >
      @for (mode of modes; track mode) {
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="mode === selected"
          (click)="choose.emit(mode)"
        >
          <app-icon [name]="mode + '_ol'" size="25" />
          {{ 'modes.' + mode | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      display: grid;
      place-items: center;
      gap: 2px;
      padding-block: var(--gap-close);
      font: var(--type-small);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeTogglesComponent {
  /**
   * The loop tracks each button by the mode itself, so a mode should stand here only once. Its
   * name also forms the icon's name, as in 'takeaway_ol', and the translation key.
   */
  @Input() modes: OrderMode[] = [];
  @Input() selected?: OrderMode | null;
  /**
   * Fires on every tap, also on the tab that is selected already.
   */
  @Output() readonly choose = new EventEmitter<OrderMode>();
}
