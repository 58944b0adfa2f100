/** How the guest stands with the brand's programme and with the partner's. */
export interface PointFacts {
  member: boolean;
  /** The member's record holds a partner card. */
  card: boolean;
  /** The order carries a partner card's number. */
  onOrder: boolean;
  /** The member has signed in at the partner's. */
  verified: boolean;
  atTable: boolean;
}

export type PointCollectionType = 'default' | 'kavrilo';

type Message = [key: string, shows: (facts: PointFacts) => boolean];

const INVITE: Message = [
  'byod.pages.checkout-page.point-collection-msg',
  ({ member, card, onOrder }) => !member && (card || !onOrder),
];
const GUEST_LINKED: Message = [
  'byod.pages.checkout-page.point-collection-kavrilo-binded-msg',
  ({ member, card, onOrder }) => !member && (card || onOrder),
];
const MEMBER_UNLINKED: Message = [
  'byod.pages.checkout-page.point-collection-kavrilo-msg',
  ({ member, card }) => member && !card,
];
const USE_REWARDS = 'byod.pages.checkout-page.use-kavrilo-reward-alert';

const MESSAGES: Record<PointCollectionType, Message[]> = {
  default: [
    INVITE,
    GUEST_LINKED,
    MEMBER_UNLINKED,
    [USE_REWARDS, ({ member, card }) => member && card],
  ],
  kavrilo: [
    [USE_REWARDS, ({ member, card, verified }) => member && card && !verified],
    GUEST_LINKED,
    [USE_REWARDS, ({ card, verified, atTable }) => card && verified && !atTable],
    [
      'byod.pages.checkout-page.use-kavrilo-reward-alert-byod-only',
      ({ member, card, atTable }) => member && card && atTable,
    ],
    MEMBER_UNLINKED,
    INVITE,
  ],
};

/** The keys of the sentences at the top of a tab, in their order. */
export function pointMessages(tab: PointCollectionType, facts: PointFacts): string[] {
  return MESSAGES[tab].filter(([, shows]) => shows(facts)).map(([key]) => key);
}
