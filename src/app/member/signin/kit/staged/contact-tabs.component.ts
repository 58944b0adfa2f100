/*
 * Draws a tab for each kind of contact and reports which one is clicked. The choice itself lives
 * with the parent: a click moves no mark until a new value comes in through the chosen input. The
 * styles follow aria-selected, so look and accessible state cannot drift apart.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContactType } from '../../../../engine/login/login-records';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** The choice between signing in by phone and by e-mail. */
@Component({
  selector: 'app-contact-tabs',
  imports: [ArrowKeysDirective, TranslatePipe],
  template: `
    <div class="page-tabs" role="tablist" appArrowKeys>
      @for (tab of tabs; track tab) {
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="tab === chosen"
          (click)="choose.emit(tab)"
        >
          {{ 'crm.login.login-page.' + tab | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    .page-tabs {
      position: static;
      margin-bottom: var(--gap-section);
      background: var(--ground);

      > [aria-selected='true'] {
        background: var(--card);
        color: var(--ink);
      }
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContactTabsComponent {
  /**
   * Each must occur once, as the loop tracks tabs by value. The value also ends the text key:
   * 'phone' gives 'crm.login.login-page.phone'.
   */
  @Input({ required: true }) tabs: readonly ContactType[] = [];
  @Input({ required: true }) chosen!: ContactType;
  /**
   * Fires for a click on the chosen tab too.
   */
  @Output() readonly choose = new EventEmitter<ContactType>();
}
