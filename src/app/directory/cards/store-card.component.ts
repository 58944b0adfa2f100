/*
 * Shows one store in a list and starts ordering there when it is tapped. Init derives the status,
 * hours, tags and distance once from the store and its clock; the getters combine that status with
 * the directory and order contexts whenever they are read. A tap on the card passes the agreements
 * before the directory service chooses the store. A tap on the details toggles them and emits the
 * store, and a changed selectedStoreId then closes the cards it does not name.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  type OnInit,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { storeClock } from '../../core/context/directory/store-clock';
import { OrderContext } from '../../core/context/order/order-context';
import { DirectoryService } from '../../engine/directory/directory.service';
import { Data } from '../../model/data';
import { type Id, sameId } from '../../model/id';
import type { Badge } from '../../model/menu/badge';
import type { OrderMode } from '../../model/order/order-mode';
import { weekdayOf } from '../../model/rules/time/clock';
import { Store } from '../../model/store/store';
import { expandTrigger } from '../../shared/animations/shared-animation-triggers';
import { ThrottleClickDirective } from '../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../ui/base.component';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../util/delays';
import { StoreDetailsComponent } from './details/store-details.component';
import { type DayHours, weekHours } from './details/week-hours';
import { MiniappAgreements } from './miniapp-agreements.service';
import { StoreNamePainter } from './store-name-painter.service';
import { isSelectable, type StoreStatus, storeStatus } from './store-status';
import { directoryTags } from './tags/directory-tags';
import { StoreTagComponent } from './tags/store-tag.component';

/** A store in a list. A tap starts ordering there in the list's mode. */
@Component({
  selector: 'app-store-card',
  imports: [
    IconComponent,
    LocaleStringPipe,
    StoreDetailsComponent,
    StoreTagComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './store-card.component.html',
  styleUrl: './store-card.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreCardComponent extends BaseComponent implements OnInit, OnChanges {
  private readonly directoryService = inject(DirectoryService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly agreements = inject(MiniappAgreements);
  private readonly storeNamePainter = inject(StoreNamePainter);

  @Input({ required: true }) store!: Store;
  @Input({ required: true }) mode!: OrderMode;
  /** The store whose card has opened its details last. */
  @Input() selectedStoreId?: Id | null;
  /** The page runs in the wallet's mini program. */
  @Input() embedded = this.platformService.isEmbedded();
  /** The details were opened or closed. */
  @Output() readonly clickStoreCard = new EventEmitter<Store>();

  storeDetailShown = false;
  /** The choice is under way. */
  showSpinner = false;
  /**
   * Set in ngOnInit. The getters leadsOn, isGreyed and isSelectable take it apart, so they would
   * throw if read earlier.
   */
  status!: StoreStatus;
  today?: DayHours;
  otherDays: DayHours[] = [];
  /** In kilometres; empty when it is not known. */
  distance = '';
  tags: Badge[] = [];

  protected readonly expand = expandTrigger;

  /** A card whose details open closes those of the others. */
  ngOnChanges({ selectedStoreId }: SimpleChanges): void {
    // Runs when the selected id itself changes. If it goes from 5 to 6, card 5 closes, while card
    // 6 matches and stays as its own tap left it.
    if (selectedStoreId && !sameId(this.selectedStoreId, this.store.id)) {
      this.storeDetailShown = false;
    }
  }

  ngOnInit(): void {
    // A plain object becomes a Store before anything below uses it. The same instance is later
    // emitted and handed to selectStore.
    if (!(this.store instanceof Store)) this.store = Data.toData(Store, this.store);
    const { store, mode } = this;
    const zone = { timezone: store.timezone, brand: store.brand ?? this.context.brand };
    const now = storeClock(zone, this.timeService.getTime());
    const channel = this.platformService.getMenuChannel();
    this.status = storeStatus(store, { mode, channel, now });
    const weekday = weekdayOf(now);
    const week = weekHours(store, weekday);
    // Looked up by number, not taken as the first row, because a shut day has no row. If the store
    // is shut on Wednesday, the week begins with Thursday, today stays undefined and otherDays
    // keeps every row.
    this.today = week.find(({ day }) => day === weekday);
    this.otherDays = week.filter((row) => row !== this.today);
    this.tags = directoryTags(store);
    const metres = store.distance ?? 0;
    // 1234 metres become "1.23". A missing, zero or negative distance leaves the text empty.
    if (metres > 0) this.distance = (metres / 1000).toFixed(2);
    // The name is not on the page yet during init. The painter looks for names when its timers
    // fire, hence the delay.
    this.storeNamePainter.repaint(DELAYS.storeNamesSettled);
  }

  /**
   * An empty list of weekdays still counts, as only its presence is tested.
   */
  get hasDetails(): boolean {
    return !!this.store.phone && !!this.store.openings?.weekdays;
  }

  get hasOrderLabel(): boolean {
    return this.embedded && this.agreements.miniappAgreementFlow;
  }

  /**
   * In a catering directory the store alone decides, without a confirmation or a look at the
   * list's mode. Otherwise a mode and a store must be confirmed, and both must match this card.
   */
  get isChosen(): boolean {
    const { confirmedMode, confirmedStore } = this.orderContext;
    const isCatering = this.directoryContext.state?.mode === this.directoryContext.CATERING;
    if (isCatering) return this.isCurrentStore;
    return !!confirmedMode && !!confirmedStore && this.isCurrentStore && this.isCurrentMode;
  }

  /**
   * Ordering ahead makes up for a closed store here, but not for a suspended one. In isGreyed it
   * outweighs both, so a suspended store that takes advance orders is neither greyed nor leads on.
   */
  get leadsOn(): boolean {
    const { closed, suspended, advanceOrderAvailable } = this.status;
    const isOpen = !closed || advanceOrderAvailable;
    return isOpen && !suspended && !(this.isCurrentStore && this.isCurrentMode);
  }

  get isGreyed(): boolean {
    const { closed, suspended, advanceOrderAvailable } = this.status;
    return (closed || suspended) && !advanceOrderAvailable;
  }

  /**
   * The bare name inside is the imported function, not this getter.
   */
  get isSelectable(): boolean {
    return isSelectable(this.status, this.mode);
  }

  showStoreDetailClicked(): void {
    this.storeDetailShown = !this.storeDetailShown;
    this.clickStoreCard.emit(this.store);
  }

  storeCardClicked(): void {
    // The callback runs at once when there is nothing to ask, otherwise after the guest accepts.
    // Without acceptance the spinner never starts.
    if (this.isSelectable) this.agreements.ask(() => void this.goOrdering());
  }

  async goOrdering(): Promise<void> {
    this.showSpinner = true;
    try {
      await this.directoryService.selectStore(this.store, this.mode);
    } finally {
      // Also reached when the choice fails, so the spinner stops; the error still goes on to the
      // caller.
      this.showSpinner = false;
    }
  }

  /**
   * Ids may differ in type: "5" in the directory's state matches 5 on the store.
   */
  private get isCurrentStore(): boolean {
    return sameId(this.directoryContext.state?.storeId, this.store.id);
  }

  private get isCurrentMode(): boolean {
    return this.directoryContext.state?.mode === this.mode;
  }
}
