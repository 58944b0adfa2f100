/*
 * Turns a body into markup in the template: `genNewBody` makes br tags of the newlines, and its
 * result goes through `safeHtml` into the element.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { HostLinksDirective } from '../../shared/directives/host-links.directive';
import { SafeHtmlPipe } from '../../ui/pipes/safe-html.pipe';
import { InboxService } from './inbox.service';

/** What an entry says. */
@Component({
  selector: 'app-message-body',
  imports: [HostLinksDirective, SafeHtmlPipe],
  template: `
    <div
      appHostLinks
      class="rich-text"
      [innerHTML]="inboxService.genNewBody(body) | safeHtml"
    ></div>
  `,
  styleUrl: '../../shared/styles/rich-text.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MessageBodyComponent {
  protected readonly inboxService = inject(InboxService);

  /**
   * Null and undefined both become empty markup, so the body can be bound before it has arrived.
   */
  @Input() body?: string | null;
}
