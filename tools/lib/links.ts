/* What `npm start` invites to open. */
import { smallBrands } from '../../backend/seeds/editions/brands.ts';
import { PASSWORD, members } from '../../backend/seeds/members/members.ts';

/** Texts, or addresses: of the usual brand, or of the one whose host the entry names. */
type Entries = [name: string, address: string, host?: string][];

/** Its banner leads to sign-in, because no visit begins with a dialog there. */
const HOME = '/app/home/brand/1';

const FIRST: Entries = [
  ["The brand's home", '/'],
  ['A table', '/order/store/5/mode/byod?spot=12&key=K1'],
  ['Takeaway', '/order/store/5/mode/takeaway?brandId=1'],
  ['The member', `${members[0]['phone']} with the password ${PASSWORD}`],
  ['Test cards', '4242 4242 4242 4242 pays, 4000 0000 0000 3220 asks for 3-D Secure'],
];

const GROUPS: Record<string, Entries> = {
  Ordering: [
    ["A table's code (phone)", '/home/store/5?mode=byod&spot=12&key=K1'],
    ['Delivery', '/order/store/5/mode/delivery?brandId=1&addressId=1'],
    ['A pre-order', '/order/store/5/mode/preorder'],
    ['Every way to pay', '/order/store/90/mode/takeaway?brandId=1'],
    ['All benefits, Manila', '/order/store/92/mode/takeaway?brandId=1'],
    ['Garden, takeaway', '/order/store/70/mode/takeaway?brandId=1'],
    ['Garden, code 1234', '/order/store/70/mode/byod?spot=8&key=K1'],
    ['Hotel, room 88 (Lee)', '/order/store/91/mode/dinein?brandId=1'],
    ['An address by pin', '/order/store/51/mode/takeaway?brandId=1'],
    ['In six languages', HOME, 'languages'],
  ],
  'Finding a store': [
    ['The directory', '/crm/brand/1/directory'],
    ['List of stores', '/crm/brand/1/store-list'],
    ['Store locator', '/crm/brand/1/locator'],
    ['The food court', '/home/court/3'],
    ['A queue', '/queue/store/5?brandId=1'],
  ],
  'Orders placed': [
    ['History (the member)', '/order/brand/1/order-history'],
    ['Recent orders', '/app/reorder/brand/1'],
    ["The garden's bill", '/order/brand/1/order-history?mode=byod&storeId=70&spot=8&key=K1'],
  ],
  'The member': [
    ['Home', '/crm/brand/1/home'],
    ['Account', '/app/membership/brand/1/membershiphub'],
    ['Rewards', '/app/rewards/brand/1'],
    ['Stamp cards', '/app/stamps/brand/1'],
    ['The e-wallet', '/crm/brand/1/ewallet/details'],
    ['Inbox', '/crm/brand/1/inbox'],
    ['Settings', '/crm/brand/1/settings'],
  ],
  'The brand': [
    ['News', '/crm/brand/1/news'],
    ['Offers', '/crm/brand/1/promotions'],
    ['Help', '/crm/brand/1/help'],
    ['Contact', '/crm/brand/1/settings/contact-us'],
    ['Ordering, in a frame', '/crm/brand/1/ordering'],
  ],
  'Other ways to sign in': [
    ['By code', HOME, 'otp'],
    ['By e-mail', HOME, 'email'],
    ['By member ID', HOME, 'member-id'],
    ['At once', HOME, 'direct'],
    ['An outside programme', HOME, 'oauth'],
    ['Pentavio members', HOME, 'pentavio'],
    ['Quadrell members', HOME, 'quadrell'],
    ['Vistrelle members', HOME, 'vistrelle'],
    ['To pay by e-wallet', HOME, 'wallet'],
  ],
  'Brands with an edition': smallBrands
    .filter(({ country }) => !country)
    .map(({ host, name }) => [name.split('|')[0], '/', host]),
  'Behind the scenes': [
    ['Payments by hand', '/stand-ins/pay'],
    ['Sent texts and mails', '/stand-ins/outbox'],
    ['The test area', '/test/module/store/500'],
  ],
};

/** The lines that `npm start` prints, the most useful first. */
export function linkLines(port: number): string[] {
  const line = ([name, text, host]: Entries[number]) => {
    const origin = `http://${host ? `${host}.` : ''}localhost:${port}`;
    return `  ${name.padEnd(24)}${text.startsWith('/') ? origin + text : text}`;
  };
  const groups = Object.entries(GROUPS).flatMap(([title, entries]) => [
    '',
    title,
    ...entries.map(line),
  ]);
  return [...FIRST.map(line), ...groups];
}
