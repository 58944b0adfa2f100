/** Where the buttons on the editions' home pages lead. */
import { journey } from '../harness/journey.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { leadsTo } from '../steps/page.ts';

interface Home {
  programme: string;
  home: string;
  /** What only a guest finds there. */
  guest?: [button: string, address: string][];
  member: [button: string, address: string][];
}

const HOMES: Home[] = [
  {
    programme: 'quorel',
    home: '/app/home/brand/42',
    guest: [['Sign in', '/app/home/brand/42(modal:auth/login/brand/42)']],
    member: [
      ['Order now What would you like today?', '/app/ordering/brand/42'],
      ['Stores', '/app/stores/brand/42'],
      ['Contact us', '/app/settings/brand/42/contact-us'],
    ],
  },
  {
    programme: 'quilo-sg',
    home: '/app/home/brand/43',
    guest: [['Join now', '/app/home/brand/43(modal:auth/login/group/1)']],
    member: [
      ['My profile', '/app/membership/brand/43'],
      ['See all offers', '/app/news/brand/43'],
    ],
  },
  {
    programme: 'talvero',
    home: '/app/home/brand/47',
    member: [
      ['Order now', '/app/ordering/brand/47'],
      ['See the menu', '/app/ordering/brand/47'],
      ['See all', '/app/news/brand/47'],
      ['Get offers', '/app/news/brand/47'],
    ],
  },
  {
    programme: 'rondivo',
    home: '/app/home/brand/48',
    member: [
      ['Stores', '/app/home/brand/48(modal:directory/brand/48)?brandId=48'],
      ['Rewards', '/app/rewards/brand/48'],
    ],
  },
];

for (const { programme, home, guest = [], member } of HOMES) {
  journey(
    `${programme}: each button of the home page leads on, and Back leads back`,
    async (visit) => {
      const part = visit.page.locator('app-home-page');
      leaveOutPopups(visit);
      if (guest.length) {
        await visit.open(home);
        await leadsTo(part, home, guest);
      }
      await beSignedIn(visit);
      await visit.open(home);
      await leadsTo(part, home, member);
    },
    { programme },
  );
}
