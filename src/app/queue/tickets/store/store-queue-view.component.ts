/*
 * Lays out the queue page and keeps no state of its own. Everything it shows or triggers goes
 * through the page object handed in, so any page built on StoreQueuePageBase can use it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { OpeningHoursCardComponent } from '../../../ordering';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { QueueStoreCardComponent } from '../queue-store-card.component';
import { salutationsIn } from '../salutations';
import { QueueCardComponent } from './queue-card.component';
import type { StoreQueuePageBase } from './store-queue-page-base';
import { TicketFormComponent } from './ticket-form.component';

/** All that a store's queue page shows. */
@Component({
  selector: 'app-store-queue-view',
  imports: [
    ContainerLayoutComponent,
    LoadFailedComponent,
    NavBarComponent,
    OpeningHoursCardComponent,
    QueueCardComponent,
    QueueStoreCardComponent,
    ReactiveFormsModule,
    TicketFormComponent,
    TranslatePipe,
  ],
  templateUrl: './store-queue-view.component.html',
  styleUrls: ['../../../shared/styles/foot-bar.scss', './store-queue-view.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreQueueViewComponent {
  /**
   * The page passes itself and then changes in place, so this reference stays the same. Detection
   * by changed inputs alone would miss those changes.
   */
  @Input({ required: true }) page!: StoreQueuePageBase;

  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly salutationsIn = salutationsIn;

  /**
   * While a store loads, begin has set opened to true but emptied the queues, so the result is
   * still false.
   */
  protected get isOpen(): boolean {
    const { store, opened, queues } = this.page;
    return !!store?.id && opened && !!queues.length;
  }
}
