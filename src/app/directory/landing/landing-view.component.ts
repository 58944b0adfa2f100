import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AdService } from '../../core/ads/ad.service';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import type { OrderMode } from '../../model/order/order-mode';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../ui/base.component';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { DeliveryComponent } from '../delivery/tab/delivery.component';
import { WebStoreListComponent } from '../search/results/web-store-list.component';
import { TakeawayComponent } from '../search/takeaway.component';
import { DirectoryMapComponent } from './directory-map.component';
import { DineInChoiceComponent } from './modes/dine-in-choice.component';
import { ModeTabsComponent } from './modes/mode-tabs.component';
import { ModeTogglesComponent } from './modes/mode-toggles.component';
import { TakeawayCourtComponent } from './takeaway-court.component';

/** A food court's order, with which the guest may go on. */
interface RunningOrder {
  showContinueOrdering?: boolean;
  itemCountAllStores?: number;
  grandTotalAllStores?: number;
}

const LATER = 'preorder';

/** Ways to order, what the chosen one offers, and on a wide screen the map of it. */
@Component({
  selector: 'app-landing-view',
  imports: [
    ContainerLayoutComponent,
    DeliveryComponent,
    DineInChoiceComponent,
    DirectoryMapComponent,
    IconComponent,
    ModeTabsComponent,
    ModeTogglesComponent,
    NavBarComponent,
    PriceDisplayPipe,
    TakeawayComponent,
    TakeawayCourtComponent,
    TranslatePipe,
    WebStoreListComponent,
  ],
  templateUrl: './landing-view.component.html',
  styleUrl: './landing-view.component.scss',
  host: { '[style.--seasonal-directory-bg]': 'seasonalPicture && `url("${seasonalPicture}")`' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LandingViewComponent extends BaseComponent {
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly adService = inject(AdService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input() title?: string;
  @Input({ transform: booleanAttribute }) showBack = false;
  @Input({ transform: booleanAttribute }) showMenu = false;
  @Input() modes: OrderMode[] = [];
  @Input() selectedMode?: OrderMode | null;
  /** The stores are those of a food court. */
  @Input({ transform: booleanAttribute }) courtMode = false;
  /** Until then only the tabs show. */
  @Input({ transform: booleanAttribute }) isReady = true;
  @Output() readonly choose = new EventEmitter<OrderMode>();

  /** Dining in is prepared for later. That stays so, whatever tab the guest looks at meanwhile. */
  protected isForLater = false;
  protected readonly running = this.findRunningOrder();
  protected readonly seasonalPicture = this.adService.getSeasonalAdImageUrl(
    this.context.ads,
    'app-seasonal-directory-bg',
  );

  protected preOrderClicked(): void {
    this.isForLater = true;
    this.directoryContextManager.setSelectedMode(LATER);
    this.analyticsService.trackSelectMode(LATER);
  }

  /** Back to the page below, and to the order on it. */
  protected continueOrdering(): void {
    this.routingService.navigateCloseAllModal();
  }

  /** From the pin to the entry of the list, which says the rest and takes the choice. */
  protected showPlace(place: string): void {
    const entry = this.host.querySelector(`[data-place="${CSS.escape(place)}"]`);
    entry?.scrollIntoView({ block: 'center', behavior: 'smooth' });
    entry?.querySelector('button')?.focus({ preventScroll: true });
  }

  private findRunningOrder(): RunningOrder | undefined {
    const input = this.routingService.getAuxInput() as RunningOrder;
    return input.showContinueOrdering ? input : undefined;
  }
}
