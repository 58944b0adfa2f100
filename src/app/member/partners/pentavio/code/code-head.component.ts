/*
 * Shows a picture, a fixed translated heading, a text and the contact above the entry of a code.
 * All but the heading is decided by the parent through the inputs.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContactType } from '../../../../engine/login/login-records';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** Says where a code was sent. */
@Component({
  selector: 'app-code-head',
  imports: [TranslatePipe],
  template: `
    <div class="result-head">
      <span class="plate"
        ><img [src]="'assets/images/member/code-to-' + type + '.webp'" alt=""
      /></span>
      <h1>{{ 'crm.login.register-page.verify' | translate }}</h1>
      <p>{{ text }}</p>
      <b>{{ contact }}</b>
    </div>
  `,
  styles: `
    .result-head {
      padding: var(--gap-wide) 0 var(--gap-section);
    }

    b {
      font: var(--type-title);
      font-variant-numeric: tabular-nums;
      overflow-wrap: anywhere;
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeHeadComponent {
  /**
   * Becomes part of the picture's file name, so 'email' loads code-to-email.webp; a new contact
   * type needs a picture of its own.
   */
  @Input({ required: true }) type!: ContactType;
  /**
   * Shown as it is, without the translate pipe, so the parent has to pass text that is translated
   * already.
   */
  @Input({ required: true }) text = '';
  /** In large type, unless the text names it. */
  @Input() contact?: string | null = '';
}
