import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { DetailRowComponent } from './detail-row.component';

/** A choice that is made in a dialog. The whole row opens it. */
@Component({
  selector: 'app-tappable-row',
  imports: [DetailRowComponent, IconComponent, TranslatePipe],
  template: `
    @let name = label | translate;
    @let shown = value || (prompt | translate);
    <app-detail-row [icon]="icon" [label]="name" [class.due]="warns && !value">
      <button
        type="button"
        class="value"
        aria-haspopup="dialog"
        [class.open]="!value"
        [attr.aria-label]="name + ': ' + shown"
        (click)="tapped.emit()"
      >
        {{ shown }}
      </button>
      <app-icon
        end
        source="mat"
        [name]="value ? 'edit' : 'chevron_right'"
        [size]="value ? 20 : 24"
      />
    </app-detail-row>
  `,
  styleUrls: ['./row.scss', './tappable-row.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TappableRowComponent {
  @Input({ required: true }) icon = '';
  /** The key of the label. */
  @Input({ required: true }) label = '';
  /** What has been chosen, in words. */
  @Input() value?: string | null;
  /** The key of what stands there until then. */
  @Input() prompt = 'byod.pages.checkout-page.select';
  /** Until then the row has the colour of what is due. */
  @Input({ transform: booleanAttribute }) warns = false;
  @Output() readonly tapped = new EventEmitter<void>();
}
