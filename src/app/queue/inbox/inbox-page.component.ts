/*
 * Fetches the brand's messages and shows a chosen one, either by routing to a page of its own or
 * by filling the space beside the list. On start it reads the read marks and then asks for the
 * list; opening an unread entry as a page asks for the list once more. The kind of device decides
 * the way: a page gets the entry through the navigation state, while the space beside the list
 * gets its body by a separate request. List and body have their own request operators and loading
 * flags, so one does not disturb the state of the other.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { askForPresentSession, latestOnly, sameSession } from '../../core/answers';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { MembershipHubComponent } from '../../shared/member/hub/membership-hub.component';
import { BreakSentencePipe } from '../../shared/member/pipes/break-sentence.pipe';
import { EmptyListComponent } from '../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../shared/page/load-failed.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { DateLocalePipe } from '../../ui/pipes/date-locale.pipe';
import type { InboxMessage } from './inbox-message';
import { InboxService } from './inbox.service';
import { MessageBodyComponent } from './message-body.component';
import { MessageTitleComponent } from './message-title.component';

/** The brand's messages. A phone opens one as a page, a wider screen beside the list. */
@Component({
  selector: 'app-inbox-page',
  imports: [
    BreakSentencePipe,
    ContainerLayoutComponent,
    DateLocalePipe,
    EmptyListComponent,
    ImgComponent,
    LoadFailedComponent,
    MembershipHubComponent,
    MessageBodyComponent,
    MessageTitleComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  templateUrl: './inbox-page.component.html',
  styleUrl: './inbox-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InboxPageComponent extends CrmBasePage implements OnInit {
  protected readonly inboxService = inject(InboxService);
  /**
   * Kept as a field so that successive list requests pass through the same operator; one made
   * inside the fetch would know nothing of the requests before it.
   */
  private readonly latestList = latestOnly();
  private readonly latestBody = latestOnly();

  allInOneMessage: InboxMessage[] = [];
  isLoading = true;
  /** The list did not arrive. */
  protected failed = false;
  /** The entry beside the list. */
  selectedMessage?: InboxMessage;
  /**
   * Undefined while the answer is awaited, after a failure, and when the entry has no body.
   * `isMessageDetailLoading` tells the waiting from the rest.
   */
  messageBody?: string;
  isMessageDetailLoading = true;

  override ngOnInit(): void {
    super.ngOnInit();
    // The brand may have changed since the marks were read.
    this.inboxService.load();
    this.init();
  }

  init(): void {
    this.fetchAllInOneMsg();
  }

  fetchAllInOneMsg(): void {
    this.isLoading = true;
    this.failed = false;
    // Read at the time of the call, so a later fetch asks for the brand that is present then.
    const brandId = this.context.brand?.id;
    askForPresentSession(this.configService, () =>
      this.dataService.get<InboxMessage[] | null>('/api/v1/crm/message.json', { brandId }),
    )
      .pipe(this.latestList)
      .subscribe({
        next: (messages) => {
          this.isLoading = false;
          // An answer of null counts as an empty list, not as a failure.
          this.allInOneMessage = messages ?? [];
        },
        error: (error) => {
          this.isLoading = false;
          this.failed = true;
          // This chain has no `takeUntilDestroyed`, so a failure may arrive after the page is
          // gone. The alert is then left out, as it would open over another page.
          if (!this.destroyRef.destroyed) this.showError(error);
        },
      });
  }

  open(message: InboxMessage): void {
    if (this.platformService.isMobile()) void this.onItemClick(message, 'notice');
    else this.onInboxItemClick(message, 'notice');
  }

  /** Opens the entry as a page. */
  async onItemClick(message: InboxMessage, kind: string): Promise<void> {
    const extras = { queryParams: { back: true }, state: { inboxItem: message } };
    const path = [kind, String(message.id)];
    // Inside the modal outlet the path is built from the root. With the segments "member" and
    // "inbox" and the entry 7 it becomes "member/inbox/notice/7".
    if (this.route.pathFromRoot.some(({ outlet }) => outlet === 'modal')) {
      const here = this.route.snapshot.pathFromRoot.flatMap(({ url }) => url.map(String));
      this.coreRoutingService.navigateModal([...here, ...path].join('/'), {}, extras);
    } else {
      await this.coreRoutingService.historySettled();
      // Relative: an edition that mounts only this page has the address served by the standard one.
      void this.router.navigate(path, { ...extras, relativeTo: this.route });
    }
    // An entry already marked under this id and kind, such as "7.notice", ends here, so the list
    // is fetched again just for a new mark.
    if (this.inboxService.isMessageSeen(message.id, kind)) return;
    this.inboxService.seenMessage(message.id, kind);
    this.init();
  }

  /** Shows the entry beside the list. */
  onInboxItemClick(message: InboxMessage, kind: string): void {
    this.selectedMessage = message;
    // Cleared before the request, so that the text of the entry shown before does not stand under
    // the new title.
    this.messageBody = undefined;
    this.inboxService.seenMessage(message.noticeId, message.type);
    const url = this.inboxService.getMessageDetailURL(kind, message.noticeId);
    // Without an address there is nothing to wait for: the flag goes down and no request is made.
    this.isMessageDetailLoading = !!url;
    if (!url) return;
    this.dataService
      .get<InboxMessage | null>(url)
      .pipe(this.latestBody, sameSession(this.configService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (details) => {
          this.isMessageDetailLoading = false;
          this.messageBody = details?.body;
        },
        error: (error) => {
          this.isMessageDetailLoading = false;
          this.showError(error);
        },
      });
  }
}
