/** What stands on a control. */
export interface Face {
  /**
   * A translation key in `FACES`, not the words themselves. As it is required, `satisfies` rejects
   * a face without it, yet leaves the keys of `FACES` literal, so `target` accepts no unknown key.
   */
  text: string;
  /** A file among the brand's pictures, or else an icon. */
  image?: string;
  /**
   * May stand beside `image`, as for 'point-history'. A target can replace what it copies from its
   * face: the hub gives 'payment-method' another icon, and 'privilege' another image where there
   * are e-stamps. A change in `FACES` does not reach those two.
   */
  icon?: string;
  /**
   * Goes with the inbox's 'mail'; the `member-hub-` icons do without it.
   */
  source?: 'mat';
}

/** The pages of the member area, as hub and tabs name them. */
export const FACES = {
  home: {
    text: 'crm.membership.membership-hub-page.membership-hub',
    image: 'rdvohk-hub-home.png',
  },
  coupon: {
    text: 'crm.membership.membership-hub-page.reward',
    image: 'rdvohk-hub-reward.png',
  },
  estamps: {
    text: 'crm.membership.membership-hub-page.estamps',
    image: 'rdvohk-hub-estamps.svg',
  },
  privilege: {
    text: 'crm.membership.membership-hub-page.privileges-page',
    image: 'rdvohk-hub-stamps.png',
  },
  'point-history': {
    text: 'crm.membership.membership-hub-page.point-history',
    image: 'rdvohk-hub-inbox.png',
    icon: 'member-hub-pointHistory',
  },
  referral: {
    text: 'crm.membership.membership-hub-page.referral',
    image: 'rdvohk-hub-referral.svg',
  },
  inbox: { text: 'crm.membership.membership-hub-page.inbox', icon: 'mail', source: 'mat' },
  reorder: { text: 'crm.membership.membership-hub-page.my-order', icon: 'member-hub-details' },
  account: {
    text: 'crm.membership.membership-hub-page.personal-info',
    icon: 'member-hub-personal',
  },
  address: { text: 'crm.membership.membership-hub-page.addresses', icon: 'member-hub-address' },
  'payment-method': {
    text: 'crm.membership.membership-hub-page.payment-method',
    icon: 'member-hub-payment',
  },
  setting: { text: 'crm.membership.membership-hub-page.setting', icon: 'member-hub-settings' },
  help: { text: 'crm.membership.membership-hub-page.help', icon: 'member-hub-help' },
} satisfies Record<string, Face>;
