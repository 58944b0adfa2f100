import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ModifierService } from '../rules/modifier.service';

/**
 * One modifier group in a dialog: how many to choose, whether that is done, and the list that the
 * host puts inside. A screen reader always gets the group's name, also where it is not shown.
 */
@Component({
  selector: 'app-modifier-section',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './modifier-section.component.html',
  styleUrl: './modifier-section.component.scss',
  host: { '[attr.id]': 'position === null ? null : "section-" + position' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModifierSectionComponent {
  private readonly modifierService = inject(ModifierService);
  protected readonly context = inject(MainContext);

  @Input({ required: true }) group!: ItemGroup;
  /** The number under which the dialog can scroll here. */
  @Input() position: number | null = null;
  @Input() done = false;
  /** Shows a path line that leads from this item to the group. */
  @Input() owner: Item | null = null;
  /** Shows the group's name, and a toggle that folds its list. */
  @Input({ transform: booleanAttribute }) foldable = false;
  @Input() expanded = true;
  @Input() shaking = false;
  @Output() readonly toggled = new EventEmitter<void>();

  /** A group without a rule has no header to hold the toggle, so it must not fold. */
  get hasToggle(): boolean {
    return this.foldable && !!this.rule;
  }

  protected get rule(): string {
    return this.modifierService.getSelectRules(this.group);
  }

  /** Only where units can be repeated do kinds and units differ. */
  protected get kindsRule(): string {
    return this.group.repeat ? this.modifierService.getChoiceLimitRules(this.group) : '';
  }
}
