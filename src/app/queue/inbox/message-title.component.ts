import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { InboxMessage } from './inbox-message';

/** The title of an entry. News of an order may come without one. */
@Component({
  selector: 'app-message-title',
  imports: [TranslatePipe],
  template: `
    @if (message.title || message.type !== 'order') {
      {{ message.title }}
    } @else {
      {{ 'crm.inbox.inbox-page.order-status-change' | translate }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MessageTitleComponent {
  @Input({ required: true }) message!: InboxMessage;
}
