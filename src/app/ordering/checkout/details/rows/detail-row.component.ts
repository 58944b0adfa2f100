import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** One fact of the order: a sign, a small label above its content, and what is marked `end`. */
@Component({
  selector: 'app-detail-row',
  imports: [IconComponent],
  template: `
    <app-icon source="mat" size="24" [name]="icon" />
    <div class="grow">
      @if (label) {
        <small>{{ label }}</small>
      }
      <ng-content />
    </div>
    <ng-content select="[end]" />
  `,
  styleUrl: './detail-row.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DetailRowComponent {
  @Input({ required: true }) icon = '';
  @Input() label = '';
}
