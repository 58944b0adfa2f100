/*
 * Keeps the debug settings and joins two helpers: a trigger that reports taps, and a console that
 * is loaded on demand. A tap goes to `countTap`; the one that reaches the threshold calls
 * `showDebugInfo`, which loads the console, waits for it and writes the record. Switching the
 * mode, changing the settings and closing the console all end in calls that bring the trigger's
 * look or its readiness for taps into line.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DELAYS } from '../../util/delays';
import { wait } from '../../util/time/wait';
import { type DebugConfig, DEFAULT_DEBUG_CONFIG } from './debug/debug-config';
import { DebugConsole } from './debug/debug-console';
import { debugRecordText } from './debug/debug-record';
import { HiddenTrigger } from './debug/hidden-trigger';

const ENABLED_KEY = 'debug-enabled';
const DEFAULT_TITLE = 'Debug Info';
const LOAD_ATTEMPTS = 5;

/**
 * A way to look into the running page on a device: in debug mode, five quick taps on an invisible
 * square open a console over the page. The static operations serve code without an injector.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => {
    const bridge = inject(ShellBridge);
    // Outside the zone, its timers and listeners redraw nothing.
    return inject(NgZone).runOutsideAngular(() => DebugService.getInstance(bridge));
  },
})
export class DebugService {
  private static instance?: DebugService;

  /**
   * The argument counts only for the call that creates the instance. If `DebugService.enable()`
   * runs before the injector asks, the service keeps the bridge made here, and the injector is
   * given that same instance.
   */
  static getInstance(bridge = new ShellBridge()): DebugService {
    return (DebugService.instance ??= new DebugService(bridge, new DebugConsole()));
  }

  static enable(): void {
    DebugService.getInstance().enable();
  }

  static disable(): void {
    DebugService.getInstance().disable();
  }

  static toggle(): void {
    DebugService.getInstance().toggle();
  }

  static isEnabled(): boolean {
    return DebugService.getInstance().isEnabled();
  }

  private config: DebugConfig = { ...DEFAULT_DEBUG_CONFIG };
  private trigger?: HiddenTrigger;
  private clickCount = 0;
  private lastClickTime = 0;

  /* eslint-disable @angular-eslint/prefer-inject -- it is also made where there is no injector */
  constructor(
    private readonly bridge: ShellBridge,
    private readonly debugConsole: DebugConsole,
  ) {
    // Called even when the brand sets nothing, because this call also creates the trigger.
    this.updateConfig(window.tessaly?.context?.config?.data?.debugConfig ?? {});
    if (this.isEnabled()) console.log('[DebugService] Debug mode is ENABLED');
  }

  isEnabled(): boolean {
    return this.config.enabled;
  }

  getConfig(): DebugConfig {
    return { ...this.config };
  }

  /**
   * The merge is shallow, and a key present with the value undefined overwrites the old one. An
   * existing trigger is kept, so a new position or size shows only after its next `hide`.
   */
  updateConfig(changes: Partial<DebugConfig>): void {
    this.config = { ...this.config, ...changes };
    if (this.config.enableHiddenTrigger) this.trigger ??= this.createTrigger();
    else this.removeTrigger();
    this.trigger?.followMode();
  }

  enable(): void {
    if (this.isEnabled()) return;
    this.updateConfig({ enabled: true });
    LocalStorageService.setText(ENABLED_KEY, 'true');
    console.log('[DebugService] ✅ Debug mode ENABLED');
    console.log(
      `[DebugService] 📌 Trigger: Hidden corner area (click ${this.config.clickThreshold} times)`,
    );
    if (this.config.loadOnEnable) void this.loadConsole();
    this.trigger?.show();
  }

  disable(): void {
    this.config.enabled = false;
    LocalStorageService.removeLocal(ENABLED_KEY);
    console.log('[DebugService] ❌ Debug mode DISABLED');
    // While a load is under way there is no panel to close yet; `loadConsole` closes it on
    // arrival.
    this.hideConsole();
    this.trigger?.followMode();
  }

  toggle(): void {
    if (this.isEnabled()) this.disable();
    else this.enable();
  }

  /** Writes the page's address, platform, member and version into the console, opening it first. */
  async showDebugInfo(data?: unknown, title = DEFAULT_TITLE): Promise<void> {
    if (!this.isEnabled()) return console.warn('[DebugService] ⚠️ Debug mode is not enabled.');
    // The load is not awaited, so a slow one cannot hold this up for longer than five waits. An
    // attempt made while the last load is still running joins it, as `DebugConsole.load` hands out
    // the pending promise; after a failure it starts a new one. With `loadOnEnable` off the loop
    // is skipped, and without a console nothing is written.
    for (let attempt = 0; attempt < LOAD_ATTEMPTS && this.needsConsole(); attempt++) {
      void this.loadConsole();
      await wait(DELAYS.debugConsoleReady);
    }
    if (!this.debugConsole.loaded) return;

    const text = await debugRecordText(this.bridge, title, data);
    console.group(`[Debug] ${title}`);
    console.groupEnd();
    this.debugConsole.write(`[${title}]`, text);
  }

  clearClickCount(): void {
    this.clickCount = 0;
  }

  destroy(): void {
    this.removeTrigger();
    DebugService.instance = undefined;
  }

  private createTrigger(): HiddenTrigger {
    console.log(`[DebugService] Hidden trigger created at ${this.config.hiddenTriggerPosition}`);
    // Passed as a function because `updateConfig` replaces the object; a reference held by the
    // trigger would go stale.
    return new HiddenTrigger(() => this.config, {
      tap: () => this.countTap(),
      close: () => this.hideConsole(),
    });
  }

  private removeTrigger(): void {
    this.trigger?.remove();
    // Forgetting the trigger lets `updateConfig` create a new one later.
    this.trigger = undefined;
  }

  /**
   * Measures from the previous tap, not from the first. With the defaults, five taps 999 ms apart
   * count 1 to 5 and open the console though they span almost four seconds; a gap of exactly 1000
   * ms puts the count back to 1.
   */
  private countTap(): void {
    const now = Date.now();
    this.clickCount =
      now - this.lastClickTime < this.config.clickTimeWindow ? this.clickCount + 1 : 1;
    this.lastClickTime = now;
    if (this.clickCount < this.config.clickThreshold) return;
    // Cleared before opening, so that a sixth quick tap counts as 1 and does not open it again.
    this.clearClickCount();
    void this.showDebugInfo();
  }

  private needsConsole(): boolean {
    return this.isEnabled() && this.config.loadOnEnable && !this.debugConsole.loaded;
  }

  private async loadConsole(): Promise<void> {
    if (!(await this.debugConsole.load())) return;
    // Debug mode may have been switched off while the console was on its way.
    if (!this.isEnabled()) return this.hideConsole();
    // Asks for `loaded` again when the timer fires, since the console may have been closed during
    // the delay.
    setTimeout(() => this.debugConsole.loaded && this.trigger?.show(), DELAYS.debugConsoleReady);
  }

  private hideConsole(): void {
    this.debugConsole.hide();
    this.trigger?.hide();
    console.log('[DebugService] Debug console hidden');
  }
}
