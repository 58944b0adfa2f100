/** One configuration for many channels. Each of them, and each saved card, leads to a page. */
import { memberOf } from '../../area.ts';
import type { Gateway, SavedCard } from '../records.ts';
import { onPage } from './redirects.ts';

const mark = (name: string) => `/assets/icons/svg/ios-payment-${name}.svg`;

/**
 * Each entry becomes an object whose `paymentChannel` comes back in the post, and whose `file`
 * completes the address of its icon.
 */
const CHANNELS = [
  ['MPGS', 'Visa or Mastercard', 'ccard'],
  ['Alipay', 'AlipayHK', 'alipay-hk'],
  ['OCTOPUS', 'Octopus', 'octopus'],
  ['HSBCPayme', 'PayMe', 'payme'],
  ['WeChatPayHK', 'WeChat Pay HK', 'wechat'],
].map(([paymentChannel, name, file]) => ({ paymentChannel, name, imageUrl: mark(file) }));

/**
 * Shows a saved card as one more MPGS channel, told apart by its `token`. A brand other than "M"
 * reads as Visa.
 */
function cardMethod({ value, brand, last4, isDefault }: SavedCard) {
  const name = brand === 'M' ? 'Mastercard' : 'Visa';
  return {
    paymentChannel: 'MPGS',
    name,
    imageUrl: mark(name.toLowerCase()),
    token: value,
    isDefault,
    cardNumber: `•••• ${last4}`,
  };
}

export const AGGREGATOR: Gateway = {
  config: { gateway: 'bizforest', method: 'bizforest' },
  prepare(c, world) {
    // Without a member the id is undefined, which equals no card's numeric `memberId`, so the
    // channels stand alone.
    const cards = world.payments.cards.filter(
      ({ gateway, memberId }) => gateway === 'bizforest' && memberId === memberOf(c, world)?.id,
    );
    return { paymentMethods: [...CHANNELS, ...cards.map(cardMethod)] };
  },
  start: onPage('bizforest'),
};
