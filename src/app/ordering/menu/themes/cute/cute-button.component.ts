import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThemeButton } from '../../../../shared/theme/theme-button';

/** A green button. */
@Component({
  selector: 'app-button',
  imports: [TranslatePipe],
  templateUrl: '../button.component.html',
  styleUrl: './cute-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CuteButtonComponent extends ThemeButton {}
