import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../ui/base-page';

/** Where the partner programme's sign-in window lands. The checkout reads its address and closes it. */
@Component({
  selector: 'app-kavrilo-auth-challenge',
  imports: [MatProgressSpinner, TranslatePipe],
  template: `<mat-spinner diameter="40" [attr.aria-label]="'a11y.loading' | translate" />`,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KavriloAuthChallengeComponent extends BasePage {}
