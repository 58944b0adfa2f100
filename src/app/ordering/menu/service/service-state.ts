import { inject, Injectable } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { memberOf } from '../../../core/context/member/member-record';
import { OrderContext } from '../../../core/context/order/order-context';
import { TimeSlotsService } from '../../../engine/directory/time/time-slots.service';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import type { Period, PeriodWindow } from '../../../model/time/period';
import type { MenuAddress } from '../page/state/menu-address';
import type { NoServiceParam } from '../panels/no-service/no-service.component';
import { decideService, emptyMenuCode } from './service-decision';

/** Whether the menu page is loading, takes orders, or says why the store cannot. */
@Injectable()
export class ServiceState {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly timeSlots = inject(TimeSlotsService);

  noService = true;
  noServiceCode = 'ok';
  noServiceParam?: NoServiceParam;
  servicePeriod: PeriodWindow[] = [];
  stoppedPeriod?: Period;
  loadingMenu = true;
  /** A reload shows the loading indicator. Otherwise the panel stays, and tells of its retries. */
  loadingMenuReload = true;

  /** The present load has brought a menu and an order. Until then all news is about another's. */
  private decided = false;
  private promptsForTime = false;
  /** A code in the address, by which a panel can be looked at. It overrules every decision. */
  private debugCode?: string;

  get isOrdering(): boolean {
    return this.decided && !this.noService && !this.loadingMenu;
  }

  /** No menu has come. */
  get hasFailed(): boolean {
    return this.noServiceCode === 'menu';
  }

  /** Starts afresh for an address. */
  reset({ noService, noServiceCode }: MenuAddress): void {
    this.debugCode = noServiceCode;
    this.noServiceCode = noServiceCode ?? 'ok';
    this.noService = noService || !!noServiceCode;
    this.noServiceParam = undefined;
    this.loadingMenuReload = true;
  }

  beginLoad(): void {
    this.decided = false;
    this.loadingMenu = this.loadingMenuReload;
  }

  endLoad(): void {
    this.loadingMenu = false;
    this.applyDebugNoServiceCode();
  }

  /** Decides for the store at the order time, and answers the code. */
  checkNoService(store: Store, mode: OrderMode, categoriesKnown = true): string {
    const { directoryContext, orderContext } = this;
    const nothingAvailable = categoriesKnown && orderContext.availableCategories?.length === 0;
    const decision = decideService(store, {
      mode,
      time: directoryContext.storeClock(store),
      asap: !!directoryContext.state?.asap,
      leadMinutes: directoryContext.leadMinutes(store, mode),
      signedIn: !!memberOf(this.context.member),
      viewMode: orderContext.viewMode,
      cutOffTime: this.timeSlots.orderCutOffTime,
      timeCutoffMode: this.timeSlots.timeCutoffMode,
      canAdvanceOrder: directoryContext.canAdvanceOrder(mode, !!orderContext.spot).canAdvanceOrder,
      nothingAvailable,
    });
    if (decision.hidesMenu) orderContext.menu = null;
    if (nothingAvailable) this.loadingMenuReload = false;
    this.decided = !decision.hidesMenu;
    this.stoppedPeriod = decision.stoppedPeriod;
    this.servicePeriod = decision.servicePeriod ?? [];
    this.promptsForTime = !!decision.promptsForTime;
    this.noServiceParam = {};
    this.setCode(decision.code);
    return decision.code;
  }

  /** Has the panel open the time selection, if the decision stands and another time would help. */
  promptForTime(resetTime: boolean): void {
    if (!this.noService || !this.promptsForTime) return;
    this.noServiceParam = { promptTimeSelection: true, resetTime };
  }

  applyDebugNoServiceCode(): void {
    if (!this.debugCode) return;
    this.noService = true;
    this.noServiceCode = this.debugCode;
    this.loadingMenu = this.loadingMenuReload = false;
  }

  /** Ends the load with a reason that no other order time can take back. */
  refuse(code: string): void {
    this.decided = false;
    this.setCode(code);
    this.endLoad();
  }

  fail(additionalMessage: string): void {
    this.loadingMenuReload = false;
    this.noServiceParam = { additionalMessage };
    this.refuse('menu');
  }

  /** Takes over the code of a directory broadcast. True when that brings the menu back. */
  adopt(code: string | undefined): boolean {
    if (!code || !this.decided || this.debugCode) return false;
    const wasShut = this.noService;
    this.setCode(code);
    return wasShut && !this.noService;
  }

  /** A store that is shut has no available categories either, and keeps its own reason. */
  noticeEmptyMenu(): void {
    if (!this.decided || this.noServiceCode !== 'ok') return;
    this.setCode(emptyMenuCode(this.orderContext.store));
    this.loadingMenuReload = false;
  }

  private setCode(code: string): void {
    this.noServiceCode = code;
    this.noService = code !== 'ok';
  }
}
