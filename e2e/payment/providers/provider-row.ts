/** One row of the table of providers. The files of `rows/` hold them, `provider-journey.ts` runs them. */
import type { Config } from '../../../backend/payments/records.ts';
import { payCounter } from '../../../backend/seeds/orders/payments.ts';
import type { FakeShell } from '../../../test/fakes/fake-shell.ts';
import type { ShellOptions } from '../../harness/shell.ts';
import type { Visit, VisitOptions } from '../../harness/visit.ts';

/** `shell` is there when the row asks for one. */
export type Step = (visit: Visit, shell?: FakeShell) => Promise<unknown>;

/** One try at paying. */
export interface Attempt {
  /** From the checkout, with the method chosen: types, presses, and answers the provider. */
  act: Step;
  /** A text that the guest then reads. If it stands in an alert, that is closed. */
  says?: string | RegExp;
  /**
   * Where the guest then is. Unless said, that is the checkout after a try that fails, and the
   * paid order's page after the last. The cart is gone where the order is unpaid or paid.
   */
  endsAt?: 'checkout' | 'menu' | 'failed order' | 'unpaid order' | 'paid order';
}

export interface ProviderRow {
  /** Which of the pay counter's configurations, such as "xendit/xendit/qrcode" or "cash/cod". */
  config: string;
  /** What this row's configuration says besides, or otherwise. */
  changes?: Partial<Config>;
  /** The entry's name in the list. */
  name: string;
  /** The selector of the component that must run it. */
  component: string;
  /** Tells the rows of one configuration apart, such as "in the phone app". */
  where?: string;
  /** A phone's width in a browser that names no system, unless said. */
  device?: VisitOptions;
  shell?: ShellOptions;
  /** Before the first page opens: a container, a member, the shell's answers. */
  prepare?: Step;
  /** Left out where the method knows no such thing. */
  cancel?: Attempt;
  decline?: Attempt & Required<Pick<Attempt, 'says'>>;
  pay: Attempt;
}

/** The pay counter's configurations, by the names that rows give them. */
export const CONFIGS = new Map<string, Config>(
  payCounter.brand.payments.map((config) => [
    [config.gateway, config.method, config.sub].filter(Boolean).join('/'),
    config,
  ]),
);
