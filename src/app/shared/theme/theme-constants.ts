import { valueAtPath } from '../../util/value-at-path';

/** The base of every theme module: its layout constants. */
export class ThemeConstants {
  /** By platform, component, layout and name, such as `kiosk` → `item-grid` → `list` → `rowHeight`. */
  constants: object = {};

  /** The constant at a dotted path. Only a missing one gives the fallback; 0 and false count. */
  getConstant<T>(path: string, fallback: T): T {
    return (valueAtPath(this.constants, path) as T | null | undefined) ?? fallback;
  }
}
