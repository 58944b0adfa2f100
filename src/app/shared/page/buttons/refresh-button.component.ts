import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../pictures/icon.component';

/** Does nothing by itself: its host listens to the click. */
@Component({
  selector: 'app-refresh-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" class="bar-button" [attr.aria-label]="'a11y.refresh' | translate">
      <app-icon name="refresh" source="mat" size="22" />
    </button>
  `,
  styleUrl: './bar-button.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RefreshButtonComponent {}
