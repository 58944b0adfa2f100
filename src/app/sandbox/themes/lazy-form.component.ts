/*
 * Draws a small form from a list of field descriptions, each naming its control and giving a
 * function for its current error. The template calls that function at every check, but only once
 * the field is touched, so an untouched form shows no messages. Submitting marks every field as
 * touched, which reveals whatever is wrong.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

/** A sample form that is fetched on use. */
@Component({
  selector: 'app-lazy-form',
  imports: [ReactiveFormsModule],
  template: `
    <form [formGroup]="simpleForm" (ngSubmit)="submitForm()">
      @for (field of fields; track field.name) {
        @let error = simpleForm.controls[field.name].touched && field.error();
        <label class="field" [class.wrong]="error">
          <span>{{ field.label }}</span>
          <span class="box">
            <input
              [formControlName]="field.name"
              [placeholder]="field.placeholder"
              [attr.aria-invalid]="!!error"
            />
          </span>
          @if (error) {
            <small role="alert">{{ error }}</small>
          }
        </label>
      }
      <button type="submit" class="button primary">{{ buttonTitle }}</button>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LazyFormComponent {
  @Input() buttonTitle = 'Submit';

  readonly simpleForm = new FormGroup({
    name: new FormControl('', Validators.required),
    email: new FormControl('', [Validators.required, Validators.email]),
  });

  /**
   * Each name must be a key of the form group, as the template finds the control by it. "as const"
   * keeps the names as literal types, without which that lookup would not compile.
   */
  protected readonly fields = [
    {
      name: 'name',
      label: 'Enter your Name',
      placeholder: 'John',
      error: () => this.getNameErrorMessage(),
    },
    {
      name: 'email',
      label: 'Enter your email',
      placeholder: 'john@example.com',
      error: () => this.getEmailErrorMessage(),
    },
  ] as const;

  getNameErrorMessage(): string {
    return this.simpleForm.controls.name.hasError('required') ? 'You must enter a value' : '';
  }

  /**
   * Validators.email accepts an empty value, so that case is told by "required" alone: '' gives
   * "You must enter a value", 'john' gives "Not a valid email", and a valid address gives '',
   * which shows nothing.
   */
  getEmailErrorMessage(): string {
    const { email } = this.simpleForm.controls;
    if (email.hasError('required')) return 'You must enter a value';
    return email.hasError('email') ? 'Not a valid email' : '';
  }

  /** A sample sends nothing, so whatever was entered will do. */
  submitForm(): void {
    this.simpleForm.markAllAsTouched();
    alert('Form submitted successfully');
  }
}
