/*
 * Presents an item from its inputs and reports a wish for the nutrition facts through an output.
 * It has no dialog service, so opening those facts is left to the parent that listens. The main
 * context is there for the template.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import type { Item } from '../../../model/menu/item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ItemTagsComponent } from './item-tags.component';
import { MemberExclusiveTagComponent } from './member-exclusive-tag.component';

/** What a dialog says of its item: name, tags, the way to its nutrition facts, description, price. */
@Component({
  selector: 'app-item-heading',
  imports: [
    IconComponent,
    ItemTagsComponent,
    LocaleStringPipe,
    MemberExclusiveTagComponent,
    TranslatePipe,
  ],
  templateUrl: './item-heading.component.html',
  styleUrl: './item-heading.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemHeadingComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) item!: Item;
  @Input() memberExclusive = false;
  /** As a text; empty for none. */
  @Input() price = '';
  /**
   * A translation key, not a text, so a parent can reword the link by passing another key.
   */
  @Input() nutritionKey = 'byod.dialogs.alacarte-dialog.show-nutrition';
  /**
   * Carries no item: the parent already knows which one it passed in.
   */
  @Output() readonly nutrition = new EventEmitter<void>();
}
