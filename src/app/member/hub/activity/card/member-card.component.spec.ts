/*
 * Renders the member card for one member under changing programmes, settings and memberships, and
 * compares the balance that it shows. A helper sets up the app, signs the member in and returns
 * the text in front of " Points", or an empty one where the card has no such element.
 */
import { type AppOptions, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { MemberCardComponent } from './member-card.component';

const POINTS = ['point', 'point-as-cash', 'stampcard'];

function balance(crm: object, settings: AppOptions['settings'] = {}, membership = {}): string {
  // The features come first, so a case may replace them with its own.
  setUpApp({ context: { crm: { features: POINTS, ...crm } }, settings });
  const stampCards = [{ enabled: true, unlimited: true, stamps: 6 }];
  signInMei({
    id: 7,
    guest: false,
    sessionId: 'MEI',
    membership: { usablePoints: 1234, stampCards, ...membership },
  });
  return render(MemberCardComponent).texts('.points > :first-child')[0]?.split(' Points')[0] ?? '';
}

// In the first row, whole steps of 50 leave 1200 of the 1234 points, and at 10 points to the
// dollar these are $ 120.
it.each([
  [{ redeemPointFactor: 50, smallestPointsUnit: 1, pointToMoneyRatio: 10 }, '1234 = $ 120'],
  [{ redeemPointFactor: 10, smallestPointsUnit: 100, pointToMoneyRatio: 1 }, '1234 = $ 12.30'],
  [{ features: ['point'] }, '1234'],
  [{ features: [] }, ''],
])('a programme with %j shows the balance as "%s"', (crm, text) => {
  expect(balance(crm)).toBe(text);
});

it('shows money alone, stamps, or that there is nothing yet', () => {
  // At a ratio of 10, 1234 points show as $ 123, without the rest.
  expect([
    balance({ pointToMoneyRatio: 10 }, { crm: { showPointCashOnly: true } }),
    balance({}, { showLifetimeStamps: true }),
    balance({}, {}, { status: 'pending' }),
  ]).toEqual(['$ 123', '6', 'None yet']);
});
