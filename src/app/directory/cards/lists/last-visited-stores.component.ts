/*
 * Lists the stores the guest visited recently, narrowed to those that offer the current order
 * mode. From init until the component is destroyed, it rebuilds the list at each
 * 'lastVisitedStore' message of the context. A tap passes the store and the mode to the directory
 * service, which makes the choice.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { LastVisitedStoreContext } from '../../../core/context/directory/last-visited-store-context';
import { DirectoryService } from '../../../engine/directory/directory.service';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { CarouselComponent } from '../../../shared/pictures/carousel/carousel.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../../ui/base.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

interface Visit {
  store: Store;
  timestamp: number;
}

/** Offers the stores that the guest visited last once more. There is hardly ever more than one. */
@Component({
  selector: 'app-last-visited-stores',
  imports: [CarouselComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './last-visited-stores.component.html',
  styleUrl: './last-visited-stores.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LastVisitedStoresComponent extends BaseComponent implements OnInit {
  private readonly directoryService = inject(DirectoryService);
  private readonly lastVisitedStoreContext = inject(LastVisitedStoreContext);
  private readonly destroyRef = inject(DestroyRef);

  @Input({ required: true }) mode!: OrderMode;

  /** Those that offer the mode. */
  lastVisitedStores: Visit[] = [];
  /**
   * Read once while the component is built, so a later change in the context does not reach it. It
   * has to stay below the injected context, because field initialisers run from top to bottom.
   */
  readonly showLastVisitedStoreDirectory =
    this.lastVisitedStoreContext.isShowLastVisitedStoreDirectory();

  ngOnInit(): void {
    const context = this.lastVisitedStoreContext;
    context
      .listen('lastVisitedStore')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        // Not what was published: the context records later visits without telling.
        const visits = context.lastVisitedStores ?? [];
        // A store without a list of modes is dropped too, since the optional call yields
        // undefined. The mode is read at each message, so a new mode takes effect at the next one.
        this.lastVisitedStores = visits.filter(({ store }) => store.modes?.includes(this.mode));
      });
  }

  visitAgainClicked({ store }: Visit): void {
    void this.directoryService.selectStore(store, this.mode);
  }
}
