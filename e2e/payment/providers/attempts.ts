/** Tries that many rows share. */
import { placeOrder } from '../../steps/checkout.ts';
import { atProvider, payOnAnotherPhone } from '../../steps/payment.ts';
import type { Attempt, ProviderRow, Step } from './provider-row.ts';

/** The three buttons of the provider's page. `leave` gets the guest there. */
export function onProviderPage(
  leave: Step = placeOrder,
): Required<Pick<ProviderRow, 'cancel' | 'decline' | 'pay'>> {
  const press =
    (button: 'Cancel' | 'Decline' | 'Pay'): Step =>
    async (visit, shell) => {
      await leave(visit, shell);
      await atProvider(visit, button);
    };
  return {
    cancel: { act: press('Cancel'), says: 'The payment was cancelled.', endsAt: 'menu' },
    decline: { act: press('Decline'), says: 'Your payment was declined.', endsAt: 'menu' },
    pay: { act: press('Pay') },
  };
}

/** A code or a transfer: the guest waits while it is paid elsewhere. */
export const fromPendingPage: Attempt = {
  async act(visit) {
    await placeOrder(visit);
    await visit.page.waitForURL('**/pendingOrder*');
    await payOnAnotherPhone(visit);
  },
};

/** The row of a method that asks for nothing, and leads to the provider's page. */
export function pageRow(config: string, name: string, component: string): ProviderRow {
  return { config, name, component, ...onProviderPage() };
}
