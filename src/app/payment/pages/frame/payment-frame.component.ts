/*
 * Draws the toolbar, the heading and, where there is a member, their details above the content
 * that a page projects. The heading key is translated twice, for the toolbar and for the title of
 * the body. Projected content still belongs to the page's own template, so its click handlers and
 * view queries work on the page and not on this frame.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { BackButtonComponent } from '../../../shared/page/buttons/back-button.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { MemberDetailsComponent } from './member-details.component';

/** What the payment pages have in common. The page's own part is its content. */
@Component({
  selector: 'app-payment-frame',
  imports: [BackButtonComponent, MemberDetailsComponent, TranslatePipe],
  template: `
    <header class="toolbar">
      <app-back-button (backButtonClick)="backed.emit()" />
      <span class="one-line">{{ heading | translate }}</span>
    </header>
    <main>
      <div class="page-body">
        <div class="intro">
          <h1>{{ heading | translate }}</h1>
          @if (member) {
            <p>{{ 'crm.payment.confirm-details' | translate }}</p>
          }
        </div>
        @if (member) {
          <app-member-details class="page-card" [member]="member" />
        }
        <ng-content />
      </div>
    </main>
  `,
  styleUrl: './payment-frame.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentFrameComponent {
  /** A key. */
  @Input({ required: true }) heading = '';
  /** With a member, the page shows their details and asks to check them. */
  @Input() member?: MemberRecord | null;
  /**
   * The frame does not navigate by itself. A page that leaves this unbound has a back button
   * without effect.
   */
  @Output() readonly backed = new EventEmitter<void>();
}
