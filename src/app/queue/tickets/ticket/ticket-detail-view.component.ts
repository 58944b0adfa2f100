/*
 * Draws the ticket for a page that derives from `TicketDetailPageBase`, which projects its own bar
 * into it. The page hands itself over whole, and its state is read from there, so this component
 * keeps no copy that could grow stale. What it adds is small: the rules of `ticket-state` for the
 * template, whether the store takes pre-orders, and the name as it is to be read.
 */
import { DatePipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ticket } from '../../../model/member/ticket';
import { Store } from '../../../model/store/store';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { QueueStoreCardComponent } from '../queue-store-card.component';
import { fullName } from '../salutations';
import type { TicketDetailPageBase } from './ticket-detail-page-base';
import { TicketNotFoundComponent } from './ticket-not-found.component';
import { TicketPlaceholderComponent } from './ticket-placeholder.component';
import { isCalled, ticketsAhead } from './ticket-state';

/** All of a ticket's page but its bar, which is the content. */
@Component({
  selector: 'app-ticket-detail-view',
  imports: [
    ContainerLayoutComponent,
    DatePipe,
    IconComponent,
    LoadFailedComponent,
    QueueStoreCardComponent,
    TicketNotFoundComponent,
    TicketPlaceholderComponent,
    TranslatePipe,
  ],
  templateUrl: './ticket-detail-view.component.html',
  styleUrls: ['../../../shared/styles/foot-bar.scss', './ticket-detail-view.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TicketDetailViewComponent {
  /**
   * The reference stays the same while the page's fields change, so a check that waited for a new
   * input would miss those changes. The eager strategy above looks again whenever the parent is
   * checked.
   */
  @Input({ required: true }) page!: TicketDetailPageBase;
  /** A ribbon with a tick lies over the ticket's corner. */
  @Input({ transform: booleanAttribute }) ribbon = false;

  /**
   * A template reaches members of its class, not imports, hence these two fields.
   */
  protected readonly isCalled = isCalled;
  protected readonly ticketsAhead = ticketsAhead;

  protected get canPreorder(): boolean {
    return Store.hasFeature(this.page.store, 'preorder');
  }

  protected nameOn({ username }: Ticket): string {
    const { salutation, context } = this.page;
    // Chan with the salutation Miss reads "Miss Chan" in English. Without a name the result is
    // empty, so a salutation does not stand alone.
    return username ? fullName(username, salutation, context.userLang) : '';
  }
}
