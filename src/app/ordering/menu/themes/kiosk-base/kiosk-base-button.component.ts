import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThemeButton } from '../../../../shared/theme/theme-button';

/** A blue button. */
@Component({
  selector: 'app-button',
  imports: [TranslatePipe],
  templateUrl: '../button.component.html',
  styleUrl: './kiosk-base-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KioskBaseButtonComponent extends ThemeButton {}
