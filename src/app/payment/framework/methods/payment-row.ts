import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { PaymentComponentType } from './payment-records';
import type { Situation } from './situation';

/** Which configurations are meant. What it leaves out may be anything. */
export interface ConfigPattern {
  gateway: string;
  method?: string;
  /** One name, several, or a test. A configuration without `sub` has the empty one. */
  sub?: string | readonly string[] | ((sub: string) => boolean);
}

/**
 * What a payment component says of itself, in its static `row`: the configurations for which it
 * stands, and what the guest reads. The first row that fits a configuration makes its entry.
 */
export interface OwnRow extends ConfigPattern {
  /** Asked last, so it may start a probe. It can use `inject()` until it first waits. */
  when?: (situation: Situation, config: PaymentConfig) => boolean | Promise<boolean>;
  /** Ends a key "payments.…". Null where the configuration brings the name. */
  name: FromConfig<string | null>;
  /** Keys for `paymentIcon`. */
  icons: FromConfig<string[]>;
  /** The key of the text above the component's fields. */
  heading?: string;
  /** Starts the component's `preloadScript_static` while the guest is still choosing. */
  preload?: boolean;
  /** Further configurations of the same component, by what differs. All share its heading. */
  also?: Partial<Omit<OwnRow, 'heading' | 'also'>>[];
}

type FromConfig<T> = T | ((config: PaymentConfig) => T);

/** One row of the manager's table. */
export interface PaymentRow extends OwnRow {
  /** Its static `isAvailable` must agree. */
  component: PaymentComponentType;
}

export function rowsOf(component: PaymentComponentType & { readonly row: OwnRow }): PaymentRow[] {
  const { also = [], ...row } = component.row;
  return [{}, ...also].map((other) => ({ ...row, ...other, component }));
}

export function fitsPattern(
  config: PaymentConfig,
  { gateway, method, sub }: ConfigPattern,
): boolean {
  if (config.gateway !== gateway || (method && config.method !== method)) return false;
  if (sub === undefined) return true;
  const given = config.sub ?? '';
  return typeof sub === 'function' ? sub(given) : [sub].flat().includes(given);
}
