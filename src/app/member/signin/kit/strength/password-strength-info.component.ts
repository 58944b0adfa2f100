/*
 * Lists the password rules that are on and marks those the password meets. It holds no score of
 * its own: for each line it asks the meter passed in, whose latest score and settings decide what
 * shows, and it hands the meter's minimum length to the texts.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import type { PasswordFlag } from './password-score';
import type { PasswordStrengthComponent } from './password-strength.component';

/**
 * The order here is the order on screen and has no effect on the score. Each flag also tracks its
 * line, so it must stay unique. A rule missing here would still count in the score without being
 * shown. With the meter's defaults six lines appear, and `abc1` marks three: lower case, digit and
 * no white space.
 */
const CRITERIA: { flag: PasswordFlag; text: string }[] = [
  {
    flag: 'containAtLeastOneLowerCaseLetter',
    text: 'app.password-strength-info.lower-case-criteria',
  },
  {
    flag: 'containAtLeastOneUpperCaseLetter',
    text: 'app.password-strength-info.upper-case-criteria',
  },
  { flag: 'containAtLeastOneDigit', text: 'app.password-strength-info.digits-criteria' },
  {
    flag: 'containAtLeastOneSpecialChar',
    text: 'app.password-strength-info.special-char-criteria',
  },
  { flag: 'containAtLeastMinChars', text: 'app.password-strength-info.min-char-criteria' },
  { flag: 'noWhiteSpaceChars', text: 'app.password-strength-info.no-whitespace-char-criteria' },
  { flag: 'containAtCustomChars', text: '1 custom character' },
];

/** What a new password must have, each with a mark once it does. */
@Component({
  selector: 'app-password-strength-info',
  imports: [IconComponent, TranslatePipe],
  template: `
    <ul class="own-colours">
      @for (line of criteria; track line.flag) {
        @if (passwordComponent.isOn(line.flag)) {
          <li [class.met]="passwordComponent.isMet(line.flag)">
            <app-icon
              source="mat"
              size="16"
              [name]="
                passwordComponent.isMet(line.flag) ? 'check_circle' : 'radio_button_unchecked'
              "
            />
            {{ line.text | translate: { min: passwordComponent.min } }}
          </li>
        }
      }
    </ul>
  `,
  styleUrl: './password-strength-info.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasswordStrengthInfoComponent {
  /** The meter whose rules are shown. */
  @Input({ required: true }) passwordComponent!: PasswordStrengthComponent;

  /**
   * Templates reach only members of their class, hence this reference to the shared table.
   */
  protected readonly criteria = CRITERIA;
}
