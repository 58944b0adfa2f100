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

/** One row of the manager's table. The first row that fits a configuration makes its entry. */
export interface PaymentRow extends ConfigPattern {
  /** Its static `isAvailable` must agree. */
  component: PaymentComponentType;
  /** Asked last, so it may start a probe. It can use `inject()` until it first waits. */
  when?: (situation: Situation, config: PaymentConfig) => boolean | Promise<boolean>;
  /** Null where the configuration brings the name. */
  name: FromConfig<string | null>;
  icons: FromConfig<string[]>;
  /** Starts the component's `preloadScript_static` while the guest is still choosing. */
  preload?: boolean;
}

type FromConfig<T> = T | ((config: PaymentConfig) => T);

export function fitsPattern(
  config: PaymentConfig,
  { gateway, method, sub }: ConfigPattern,
): boolean {
  if (config.gateway !== gateway || (method && config.method !== method)) return false;
  if (sub === undefined) return true;
  const given = config.sub ?? '';
  return typeof sub === 'function' ? sub(given) : [sub].flat().includes(given);
}
