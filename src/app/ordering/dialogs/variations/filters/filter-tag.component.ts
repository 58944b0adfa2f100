import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import type { Badge } from '../../../../model/menu/badge';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

/** One answer to a question about variations. A tag without a badge shows only its own text. */
@Component({
  selector: 'app-filter-tag',
  imports: [ImgComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './filter-tag.component.html',
  styleUrl: './filter-tag.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FilterTagComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) tag = '';
  @Input() badge?: Badge;
  /** As a text. */
  @Input() price = '';
  @Input() selected = false;
  @Input() soldOut = false;
  /** The item that the tag leads to is chosen already, and cannot be had twice. */
  @Input() taken = false;
  @Output() readonly choose = new EventEmitter<void>();
}
