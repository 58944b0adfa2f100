/** Where the buttons on the editions' home pages lead. */
import { journey } from '../harness/journey.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { signIn } from '../steps/menu.ts';
import { leadsTo } from '../steps/page.ts';

/**
 * Describes one home page to try: the edition, the address it opens at, and where its buttons
 * lead.
 */
interface Home {
  programme: string;
  home: string;
  /** With which a guest signs in. Without it, the buttons serve everybody. */
  signIn?: string;
  /**
   * Pairs the name of a button with the address expected after pressing it. Two buttons may share
   * an address, as "Order now" and "See the menu" do for talvero.
   */
  ways: [button: string, address: string][];
}

const HOMES: Home[] = [
  {
    programme: 'quorel',
    home: '/app/home/brand/42',
    signIn: 'Sign in',
    ways: [
      ['Order now What would you like today?', '/app/ordering/brand/42'],
      ['Stores', '/app/stores/brand/42'],
      ['Contact us', '/app/settings/brand/42/contact-us'],
    ],
  },
  {
    programme: 'quilo-sg',
    home: '/app/home/brand/43',
    signIn: 'Join now',
    ways: [
      ['My profile', '/app/membership/brand/43'],
      ['See all offers', '/app/news/brand/43'],
    ],
  },
  {
    programme: 'talvero',
    home: '/app/home/brand/47',
    ways: [
      ['Order now', '/app/ordering/brand/47'],
      ['See the menu', '/app/ordering/brand/47'],
      ['See all', '/app/news/brand/47'],
      ['Get offers', '/app/news/brand/47'],
    ],
  },
  {
    programme: 'rondivo',
    home: '/app/home/brand/48',
    signIn: 'Join us, and start with a gift',
    ways: [
      ['Stores', '/app/home/brand/48(modal:directory/brand/48)?brandId=48'],
      ['Rewards', '/app/rewards/brand/48'],
    ],
  },
];

// The field signIn is renamed to button here, because the imported function signIn is called
// inside the loop.
for (const { programme, home, signIn: button, ways } of HOMES) {
  journey(
    `${programme}: each button of the home page leads on, and Back leads back`,
    async (visit) => {
      const part = visit.page.locator('app-home-page');
      // Popups are left out before the page opens, so that none lies over the buttons.
      leaveOutPopups(visit);
      await visit.open(home);
      // Where a label is given, the guest signs in through that button first, and the ways are
      // then tried as a member. Otherwise they are tried as a guest.
      if (button) {
        await part.getByRole('button', { name: button, exact: true }).click();
        await signIn(visit);
      }
      await leadsTo(part, home, ways);
    },
    { programme },
  );
}
