import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThemeButton } from '../../../../shared/theme/theme-button';

/** A green button. */
@Component({
  selector: 'app-button',
  imports: [TranslatePipe],
  templateUrl: '../button.component.html',
  styleUrl: './cute-button.component.scss',
  // Components that differ only in their styles get one id, and then one look.
  host: { 'data-theme': 'cute' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CuteButtonComponent extends ThemeButton {}
