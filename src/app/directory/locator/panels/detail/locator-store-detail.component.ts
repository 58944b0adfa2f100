/*
 * Shows one store with today's hours and the modes that can be ordered there. Both are worked out
 * once, in ngOnInit, from the store input, so a store that is swapped later does not refresh them.
 * A click on order then goes one of three ways: into the store when no mode is named, straight to
 * ordering in the mode, or to the sign-in prompt.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { storeClock } from '../../../../core/context/directory/store-clock';
import type { OrderMode } from '../../../../model/order/order-mode';
import { weekdayOf } from '../../../../model/rules/time/clock';
import type { Store } from '../../../../model/store/store';
import { CrmBaseComponent } from '../../../../shared/member/base/crm-base.component';
import { OrderingEntry } from '../../../../shared/member/base/ordering-entry';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../../ui/pipes/safe-html.pipe';
import { TimeService } from '../../../../util/time/time.service';
import { ALL_MODES, type LocatorMode } from '../../stores/store-source';
import { SignInPrompt } from '../sign-in-prompt.service';
import { getTodayOpeningHour } from './today-hours';

/**
 * This order is the one on show, whatever the store's own order: modes of pickup and dinein come
 * out as dinein, pickup. A mode that is not listed here is dropped.
 */
const MODES: OrderMode[] = ['dinein', 'takeaway', 'pickup'];

/** One store of the locator, and the ways to order there. It must be the current store already. */
@Component({
  selector: 'app-store-detail',
  imports: [IconComponent, LocaleStringPipe, SafeHtmlPipe, TranslatePipe],
  templateUrl: './locator-store-detail.component.html',
  styleUrl: './locator-store-detail.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LocatorStoreDetailComponent extends CrmBaseComponent implements OnInit {
  private readonly orderingEntry = inject(OrderingEntry);
  private readonly timeService = inject(TimeService);
  private readonly signInPrompt = inject(SignInPrompt);

  @Input() store?: Store;
  @Input() isOpened = false;
  @Input() selectedMode: LocatorMode = ALL_MODES;
  /** Browsing only. */
  @Input() viewOnly = false;
  /** Whoever is not signed in may order, too. */
  @Input() guestCanPlace = false;
  @Output() readonly backBtnClicked = new EventEmitter<void>();

  modes: OrderMode[] = [];
  /**
   * Holds HTML, since line ends in the store's own words become break tags. It stays empty when
   * the hours of the day are not known.
   */
  openingHour = '';

  ngOnInit(): void {
    const { store } = this;
    // An address of its own, which names no store.
    if (!store) return this.routingService.back();
    // The brand may be null in the context, while an absent one is passed on as undefined.
    const zone = { timezone: store.timezone, brand: this.context.brand ?? undefined };
    // A store without a list of modes ends up with none, as the missing answer counts as false.
    this.modes = MODES.filter((mode) => store.modes?.includes(mode));
    // The weekday comes from a clock made with the store's time zone, because the date there can
    // differ from the one on the device.
    this.openingHour = getTodayOpeningHour(
      store,
      weekdayOf(storeClock(zone, this.timeService.getTime())),
    );
  }

  protected get asksForMode(): boolean {
    return this.systemConfigService.crmSelectStoreFromHome;
  }

  isModeSuspended(mode: LocatorMode): boolean {
    // Both names must be in the list: "app" alone does not suspend dinein, but "app" together with
    // "dinein" does. Without a store or a list nothing is suspended.
    return ['app', mode].every((name) => this.store?.suspended?.includes(name));
  }

  orderClicked(mode?: OrderMode): void {
    // Needs the store input to be set; the assertion only quiets the type check.
    if (!mode) this.orderingEntry.enterStore(this.store!);
    else if (this.guestCanPlace || this.context.isSignedIn()) this.storeService.openByod(mode);
    else this.signInPrompt.open();
  }
}
