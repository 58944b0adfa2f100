export type TriggerPosition =
  'top-left' | 'top-right' | 'bottom-left' | 'bottom-right' | 'top-middle';

/** The brand's `debugConfig` is laid over the defaults. */
export interface DebugConfig {
  /** Debug mode. While it is off, the trigger lets every tap through to the page. */
  enabled: boolean;
  /** The taps that open the console. */
  clickThreshold: number;
  /** A pause this long between two taps, in milliseconds, starts the count anew. */
  clickTimeWindow: number;
  enableHiddenTrigger: boolean;
  /** Load the console when debug mode is switched on, and before writing to it. */
  loadOnEnable: boolean;
  /** Accepted and without effect: the console ships with the application. */
  consoleVersion: string;
  hiddenTriggerPosition: TriggerPosition;
  /** The side of the trigger's square, in pixels. */
  hiddenTriggerSize: number;
}

export const DEFAULT_DEBUG_CONFIG: Readonly<DebugConfig> = {
  enabled: false,
  clickThreshold: 5,
  clickTimeWindow: 1000,
  enableHiddenTrigger: true,
  loadOnEnable: true,
  consoleVersion: 'latest',
  hiddenTriggerPosition: 'top-middle',
  hiddenTriggerSize: 50,
};
