/*
 * Draws the extra questions of joining: a referral code of at most ten characters, shown where a
 * control for it is passed in, and a consent box that is always there. Both controls come from the
 * caller and are bound straight to the fields, so what is typed lands in them and nothing is
 * emitted.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { CheckFieldComponent } from '../../../../shared/forms/check-field.component';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';

/** What an account of elsewhere is asked when it joins the programme. */
@Component({
  selector: 'app-joining-fields',
  imports: [CheckFieldComponent, TextFieldComponent, TranslatePipe],
  template: `
    @if (referral) {
      <app-text-field
        [control]="referral"
        [maxLength]="10"
        [label]="'crm.login.login-page.referral-code' | translate"
      />
    }
    <app-check-field [control]="marketing">
      {{
        'crm.login.register-page.recieveBrandInfo'
          | translate: { brand: context.brand?.name || context.crm?.name }
      }}
    </app-check-field>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class JoiningFieldsComponent {
  /**
   * Names the sender in the consent text: the brand, or the programme when the brand is missing or
   * its name is empty.
   */
  protected readonly context = inject(MainContext);

  /** Consent to news and offers. */
  @Input({ required: true }) marketing!: FormControl<boolean | null>;
  /** Left out where the programme takes none. */
  @Input() referral?: FormControl<string | null> | null;
}
