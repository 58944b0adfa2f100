import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in place of a list that has no entries. What the guest may do about it goes inside. */
@Component({
  selector: 'app-empty-list',
  imports: [TranslatePipe],
  template: `
    <span class="plate"><img alt="" [src]="picture" /></span>
    <h3>{{ heading | translate }}</h3>
    <ng-content />
  `,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyListComponent {
  @Input({ required: true }) picture = '';
  /** The key of a text. */
  @Input({ required: true }) heading = '';
}
