import type { Agreement } from '../../model/member/agreement';
import type { OrderMode } from '../../model/order/order-mode';

/** The footer's own rule, which works before the agreement service is loaded. */
export function isValidInFooter(
  { enabled, trigger, channels, modes }: Agreement,
  asked: { trigger: string; channel: string; mode?: OrderMode },
): boolean {
  return (
    !!enabled &&
    (!trigger || trigger.includes(asked.trigger)) &&
    (!channels?.length || channels.includes(asked.channel)) &&
    (!asked.mode || !modes?.length || modes.includes(asked.mode))
  );
}
