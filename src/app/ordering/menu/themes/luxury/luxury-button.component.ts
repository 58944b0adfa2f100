import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThemeButton } from '../../../../shared/theme/theme-button';

/** The same label twice: on a filled button and on an outlined one. */
@Component({
  selector: 'app-button',
  imports: [TranslatePipe],
  template: `
    @let label = text || (i18n ? (i18n | translate) : '');
    <button type="button" class="button primary">{{ label }}</button>
    <button type="button" class="button secondary">{{ label }}</button>
  `,
  styleUrl: './luxury-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LuxuryButtonComponent extends ThemeButton {}
