import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ContactFieldsComponent } from '../fields/contact-fields.component';
import { FocusesFirstField } from '../fields/focuses-first-field.directive';
import { ContactTabsComponent } from './contact-tabs.component';
import { CredentialsComponent } from './credentials.component';
import { JoiningFieldsComponent } from './joining-fields.component';
import type { SignInForms } from './sign-in-forms';

/** Draws the form of the stage at which a sign-in page stands. */
@Component({
  selector: 'app-sign-in-forms',
  imports: [
    ContactFieldsComponent,
    ContactTabsComponent,
    CredentialsComponent,
    FocusesFirstField,
    JoiningFieldsComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './sign-in-forms.component.html',
  styles: `
    form > .button {
      margin-top: var(--gap-close);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignInFormsComponent {
  @Input({ required: true }) forms!: SignInForms;
  /** Offers the way to a new password. */
  @Input() canReset = false;
  /** The account is to be looked up, for the first time or for a new code. */
  @Output() readonly checked = new EventEmitter<void>();
  @Output() readonly submitted = new EventEmitter<void>();
  @Output() readonly forgot = new EventEmitter<void>();
}
