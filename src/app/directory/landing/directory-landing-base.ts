import { Directive, inject, type OnInit } from '@angular/core';
import { onlyWhile } from '../../core/answers';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { PlaceContext } from '../../core/context/place-context';
import { DirectoryService } from '../../engine/directory/directory.service';
import { OrderFlowManager } from '../../engine/selection/order-flow-manager';
import type { OrderMode } from '../../model/order/order-mode';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import type { OrderAction } from '../../platform/container/links/order-action';
import { LocationService } from '../../platform/device/location/location.service';
import { stillHere } from '../../platform/navigation/pages/page-shown';
import { filterModes } from '../../platform/navigation/targets/order-now';
import { BasePage } from '../../ui/base-page';
import { cateringModes, courtModes, firstMode } from './modes/landing-modes';

/**
 * A page on which the guest picks a mode, and then a store or an address. It notes in the directory's
 * selection what the visit is about; its panels make the choice. Each page has a view of its own.
 */
@Directive()
export abstract class DirectoryLandingBase extends BasePage implements OnInit {
  protected readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly locationService = inject(LocationService);
  private readonly placeContext = inject(PlaceContext);

  /** The modes of a brand that this page can show. */
  protected abstract readonly allowedModes: OrderMode[];
  /** Whether a link may ask for a mode that is not offered. */
  protected readonly takesAnyMode: boolean = false;

  /** The modes that are offered, in order. */
  modes: OrderMode[] = [];
  /** The mode on show. It may be one that is not offered. */
  selectedMode?: OrderMode | null;
  /** The stores are those of a food court, which share one order. */
  courtMode = false;
  /** Nothing is known of that court yet. */
  awaitsCourt = false;

  constructor() {
    super();
    this.analyticsService.trackLocationStart();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { directoryContext } = this;
    this.locationService.setDefaultLoc(this.brand?.country);
    if (this.placeParam('brandId')) {
      directoryContext.fromHomeType = 'brand';
      // The lists would go on offering the stalls of the food court where the guest has been.
      if (this.context.court) this.placeContext.leaveCourt();
    } else if (this.placeParam('courtId')) {
      directoryContext.fromHomeType = 'court';
      this.courtMode = true;
    }
    this.holdPendingActions();
    directoryContext.autoSelectSingleStore = this.navParams.get('autoSelectSingleStore') === 'true';
    if (this.courtMode) this.openCourt();
    else this.offer(filterModes(this.brand?.modes, this.allowedModes));
  }

  /** The guest has tapped a mode. */
  modeChanged(mode: OrderMode): void {
    this.choose(mode);
    this.analyticsService.trackSelectMode(mode);
  }

  /** The brand or court of the page. The query may still name that of the page below. */
  protected placeParam(name: 'brandId' | 'courtId'): string | null {
    return this.route.snapshot.paramMap.get(name);
  }

  /** How a catering order can reach its guests. */
  protected cateringModes(): OrderMode[] {
    return cateringModes(this.store?.cateringPickupModes);
  }

  protected choose(mode: OrderMode | undefined): void {
    this.selectedMode = mode;
    this.directoryContextManager.setSelectedMode(mode ?? null);
  }

  /**
   * What the guest wanted to order waits for the hand-over. A page that opens again, with the stores
   * for an address, belongs to the same visit.
   */
  private holdPendingActions(): void {
    const { deepLinkService, directoryContext, navParams } = this;
    const given =
      navParams.handedOver<OrderAction[]>('pendingAction') ?? deepLinkService.orderActions;
    const goesOn = !!navParams.get('availableStores');
    if (given.length || !goesOn) directoryContext.tempPendingAction = given;
    deepLinkService.removePendingActions();
  }

  /** The court that is known serves at once. Its tabs stay when the fresh one comes. */
  private openCourt(): void {
    this.awaitsCourt = !this.court;
    if (this.court) this.offer(courtModes(this.court.stores));
    const courtId = this.placeParam('courtId') ?? undefined;
    const isHere = stillHere(this.routingService);
    const answer = this.directoryService.getCourtMenu(courtId);
    answer.pipe(onlyWhile(isHere)).subscribe({
      next: (court) => {
        this.court = this.context.court = court;
        if (this.awaitsCourt) this.offer(courtModes(court.stores));
        this.awaitsCourt = false;
      },
      error: (error: unknown) => {
        this.awaitsCourt = false;
        this.dialogService.showError(error);
      },
    });
  }

  /** Offers these modes, or those of the catering order on its way, and chooses the first to show. */
  private offer(modes: OrderMode[]): void {
    const { directoryContext, navParams } = this;
    const isCatering = directoryContext.state?.mode === directoryContext.CATERING;
    const action = navParams.get<string>('action');
    const isAboutSaved = !isCatering && action === 'changeLoc';
    this.modes = isCatering ? this.cateringModes() : modes;
    directoryContext.setIsCatering(isCatering);
    directoryContext.changeLocationMode =
      action === 'changeLoc' || (!isCatering && action === 'changeLocAux');
    if (isAboutSaved) directoryContext.cloneStateToTemp();

    const { mode, picked } = firstMode({
      modes: this.modes,
      isCatering,
      action,
      saved: directoryContext.tempState.mode,
      isConfirmed: this.orderFlowManager.isModeConfirmed(),
      asked: navParams.get('mode'),
      takesAny: this.takesAnyMode,
      preselected: this.settingManager.get('locatorPreSelectedMode', null),
    });
    if (picked) this.analyticsService.trackSelectMode(picked);
    this.choose(mode);
  }
}
