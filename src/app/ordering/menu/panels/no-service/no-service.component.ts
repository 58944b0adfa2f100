/*
 * Looks up a layout for the no-service code and pairs each way out with a test of whether it is
 * open and an action. Input changes drive the rest: a new `param` can open the time selection, and
 * the code `menu` starts a series of timed reloads. The panel does not load anything itself; it
 * emits `reload` and expects its host to act and to pass in the new code. Timer, button and layout
 * share the countdown fields, so one interval at most may run at a time.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  type OnDestroy,
  type OnInit,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { OrderFlowManager } from '../../../../engine/selection/order-flow-manager';
import type { TimeSelectionResult } from '../../../../engine/selection/time-selection';
import type { OrderMode } from '../../../../model/order/order-mode';
import type { Period } from '../../../../model/time/period';
import { loadCartDialog } from '../../../../shared/dialogs/cart/load-cart-dialog';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../../util/delays';
import { OrderPageBase } from '../../../base/order-page-base';
import { OpeningHoursCardComponent } from '../opening-hours/opening-hours-card.component';
import {
  NO_SERVICE_LAYOUTS,
  type NoServiceLayout,
  WAY_OUT_LABELS,
  type WayOut,
} from './no-service-layouts';

export interface NoServiceParam {
  /** Open the time selection as soon as this record arrives. */
  promptTimeSelection?: boolean;
  /** That time selection starts from a cleared choice. */
  resetTime?: boolean;
  /** Why the menu did not load: a translation key or a plain text. */
  additionalMessage?: string;
}

/** Stands in for the menu: says why the store cannot take the order, and offers the way out. */
@Component({
  selector: 'app-no-service',
  imports: [ImgComponent, LocaleStringPipe, OpeningHoursCardComponent, TranslatePipe],
  templateUrl: './no-service.component.html',
  styleUrl: './no-service.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoServiceComponent extends OrderPageBase implements OnInit, OnChanges, OnDestroy {
  readonly directoryContext = inject(DirectoryContext);
  readonly orderFlowManager = inject(OrderFlowManager);

  /** The no-service code. */
  @Input() errorType?: string | null = 'closed';
  @Input() stoppedPeriod?: Period | null;
  /** The periods that serve the page's mode. */
  @Input() servicePeriod?: readonly Period[] | null;
  @Input() mode?: OrderMode | null;
  @Input() param?: NoServiceParam | null;
  /** The page is loading the menu again. */
  @Input() loadingMenuReload?: boolean;

  @Output() readonly reload = new EventEmitter<{ loading: true }>();
  /** The answer of a time selection that `param` asked for. */
  @Output() readonly timeSelected = new EventEmitter<TimeSelectionResult>();

  canAdvanceOrder = false;
  additionalMessage?: string;
  /** Read here as well, because the first input change may start a countdown before `ngOnInit`. */
  menuReloadInSeconds = this.readReloadSeconds();
  menuReloadCurrentCountdown = this.menuReloadInSeconds;
  /**
   * Counts the automatic reloads of the current series; taps on the button do not raise it.
   */
  menuReloadRetryCount = 0;
  readonly menuReloadMaxRetries = 3;
  /**
   * True from the start of a countdown until its series ends or is stopped. It keeps a second
   * series from starting and closes the `retry` way out meanwhile.
   */
  menuReloadAutoRetrying = false;
  menuReloadIntervalId?: ReturnType<typeof setInterval>;

  protected readonly wayOutLabels = WAY_OUT_LABELS;
  /**
   * The entries are functions, so each call sees the present inputs and context instead of the
   * state at construction.
   */
  protected readonly waysOut: Record<WayOut, { isOpen(): boolean; take(): void }> = {
    mode: { isOpen: () => this.canChangeMode(), take: () => this.changeDiningMode() },
    store: { isOpen: () => this.canShowSelectStoreButton(), take: () => this.selectStores() },
    time: { isOpen: () => this.canAdvanceOrder, take: () => this.changeTime() },
    signIn: { isOpen: () => true, take: () => this.routingService.goLogin() },
    retry: { isOpen: () => !this.menuReloadAutoRetrying, take: () => this.reloadClicked() },
  };

  /**
   * An unknown or missing code has no layout. A layout with the detail `reload` is also withheld
   * while the page loads the menu again; layouts for other reasons stay visible.
   */
  protected get layout(): NoServiceLayout | undefined {
    const layout = NO_SERVICE_LAYOUTS.get(this.errorType ?? '');
    return layout?.detail === 'reload' && this.loadingMenuReload ? undefined : layout;
  }

  /**
   * Angular calls `ngOnChanges` first, so a countdown may already be running here. It goes on from
   * the value set now, and no tick can have come in between.
   */
  ngOnInit(): void {
    this.menuReloadInSeconds = this.menuReloadCurrentCountdown = this.readReloadSeconds();
  }

  ngOnChanges(changes: SimpleChanges): void {
    const { mode, spot } = this.orderContext;
    // Worked out again with each input change, whichever input it was. A change of the context
    // alone does not refresh it.
    this.canAdvanceOrder = this.directoryContext.canAdvanceOrder(mode, !!spot).canAdvanceOrder;

    if (changes['param']) {
      // Angular compares inputs by identity, so a new record prompts again even with equal
      // contents, while changing the old record in place does nothing.
      if (this.param?.promptTimeSelection) this.promptForTime(!!this.param.resetTime);
      this.additionalMessage = this.param?.additionalMessage;
    }
    // Codes other than `menu` and `ok` leave a running series alone: after a switch from `menu` to
    // `closed`, the remaining reloads are still emitted.
    if (changes['errorType']) {
      if (this.errorType === 'menu') this.startAutoRetry();
      else if (this.errorType === 'ok') this.stopAutoRetry();
    }
  }

  /**
   * Without this, the interval would go on ticking and emitting after the panel is gone.
   */
  ngOnDestroy(): void {
    this.stopAutoRetry();
  }

  /** Starts a series of reloads, unless one is running. */
  startAutoRetry(): void {
    // A change from `menu` to another code and back during a series must not reset the count, or
    // the limit of three would never be reached.
    if (this.menuReloadAutoRetrying) return;
    this.menuReloadRetryCount = 0;
    this.runCountdown();
  }

  /**
   * Clears the previous interval before it sets the next one. `doAutoReload` calls this from
   * within a tick, and the old interval would otherwise tick on beside the new one.
   */
  runCountdown(): void {
    this.stopAutoRetry();
    if (this.errorType === 'ok') return;
    this.menuReloadAutoRetrying = true;
    this.menuReloadCurrentCountdown = this.menuReloadInSeconds;
    this.menuReloadIntervalId = setInterval(() => {
      // From 10, the ticks leave 9, 8 and so on, and the tenth reaches 0 and reloads. Because of
      // `<=`, a setting of zero or less reloads at the first tick.
      if (--this.menuReloadCurrentCountdown <= 0) this.doAutoReload();
    }, DELAYS.countdownTick);
  }

  doAutoReload(): void {
    // Counted before the comparison below: after reloads 1 and 2 another countdown starts, and
    // after reload 3 the series stops, which opens the `retry` way out.
    this.menuReloadRetryCount++;
    this.reloadClicked();
    if (this.menuReloadRetryCount < this.menuReloadMaxRetries) this.runCountdown();
    else this.stopAutoRetry();
  }

  /**
   * Used by the button and the timer alike. It leaves count and countdown untouched, so a tap
   * neither begins nor prolongs a series.
   */
  reloadClicked(): void {
    this.reload.emit({ loading: true });
  }

  /**
   * Inside a food court the choice is among the court's stores; without a `courtId` it is among
   * the stores for the mode.
   */
  selectStores(): void {
    if (this.orderContext.courtId) this.orderFlowManager.showCourtModeStoreSelector();
    else this.orderFlowManager.showModeStoreSelector();
  }

  changeDiningMode(): void {
    this.orderFlowManager.showModeSelector();
  }

  /** The chosen time reaches the page through the directory context, not through this panel. */
  changeTime(): void {
    this.showTimeSelection(null, { forceSetDefault: false, resetSelection: false });
  }

  canShowSelectStoreButton(): boolean {
    return !this.directoryContext.fromStoreHome && this.orderContext.mode !== 'web';
  }

  /**
   * `modeUnavailable` allows a change in every mode, even `web`. For other codes `web` is
   * excluded, and the store must list at least one mode unless the code is `modeSuspended`.
   */
  private canChangeMode(): boolean {
    const { mode, store } = this.orderContext;
    if (this.errorType === 'modeUnavailable') return true;
    return mode !== 'web' && (this.errorType === 'modeSuspended' || !!store?.modes?.length);
  }

  private promptForTime(resetSelection: boolean): void {
    const onAnswer = (result: TimeSelectionResult) => {
      // The panel overwrites its own input, so `ngOnChanges` does not run for it. The new code
      // stays until the host binds a different value. It is set before the event, so listeners
      // find the panel already switched.
      if (result.error === 'timeSlotUnavailable') this.errorType = result.error;
      this.timeSelected.emit(result);
    };
    this.showTimeSelection(onAnswer, { forceSetDefault: true, resetSelection });
  }

  private showTimeSelection(
    onAnswer: ((result: TimeSelectionResult) => void) | null,
    { forceSetDefault, resetSelection }: { forceSetDefault: boolean; resetSelection: boolean },
  ): void {
    this.orderFlowManager.showTimeSelection(
      loadCartDialog,
      onAnswer,
      { disableClose: true },
      forceSetDefault,
      /* disallowAsap */ true,
      /* showCloseButton */ false,
      resetSelection,
    );
  }

  private stopAutoRetry(): void {
    // Clearing an undefined or finished interval does nothing, so this may be called before any
    // countdown has started.
    clearInterval(this.menuReloadIntervalId);
    this.menuReloadAutoRetrying = false;
  }

  private readReloadSeconds(): number {
    return this.settingManager.get('menuReloadInSeconds', 10);
  }
}
