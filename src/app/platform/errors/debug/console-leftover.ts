import type { ErrorRecord } from '../typed-error';

/** A debug console that is closed while it still draws its log throws from a timer. */
export function isDebugConsoleLeftover({ stack }: ErrorRecord): boolean {
  return typeof stack === 'string' && stack.includes('_flushLogs');
}
