import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../../model/menu/item';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { ModifierService } from '../../../menu/rules/modifier.service';

/** The button that confirms or leads on, and a summary that a brand's style sheet may show. */
@Component({
  selector: 'app-modifiers-footer',
  imports: [ThrottleClickDirective, TranslatePipe],
  template: `
    <p class="summary" hidden>
      @for (mod of mods; track mod) {
        {{ modifierService.getModifierItemDisplay(mod) }},
      }
    </p>
    <button type="button" class="next" appThrottleClick (throttleClick)="pressed.emit()">
      <span class="label">{{ labelKey | translate }}</span>
    </button>
  `,
  styleUrl: './modifiers-footer.component.scss',
  host: { class: 'foot-bar' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModifiersFooterComponent {
  protected readonly modifierService = inject(ModifierService);

  @Input() complete = false;
  @Input() mods: readonly Item[] = [];
  @Output() readonly pressed = new EventEmitter<void>();

  protected get labelKey(): string {
    return this.complete
      ? 'byod.dialogs.segment-modifiers-dialog.confirm'
      : 'byod.dialogs.segment-modifiers-dialog.next';
  }
}
