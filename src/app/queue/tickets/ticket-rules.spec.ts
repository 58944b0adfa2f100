/*
 * Checks the small rules behind a queue ticket as tables of cases: whether it is still held, how
 * many are ahead of it, which party sizes are offered, how a guest is addressed and which phone
 * the form starts with. The builders `ticket` and `queue` fill in a plain record, and a row gives
 * just the fields its case turns on. Time is passed in as a fixed `NOW`, so the outcome does not
 * depend on the day of the run.
 */
import { Data } from '../../model/data';
import { type QueueRecord, Ticket } from '../../model/member/ticket';
import { isHeld } from './held-ticket';
import { fullName, salutationOfMember, salutationsIn, translateSalutation } from './salutations';
import { partySizes } from './store/party-sizes';
import { createTicketForm, startingPhone } from './store/ticket-form';
import { isCalled, ticketsAhead } from './ticket/ticket-state';

/**
 * The offset is written out, so the instant is the same in whatever time zone the tests run.
 */
const NOW = Date.parse('2026-01-05T13:00+08:00');

const ticket = (more: Partial<Ticket>) => Data.toData(Ticket, { id: 301, number: 'A12', ...more });
const queue = (more: Partial<QueueRecord>): QueueRecord => ({
  id: 51,
  storeId: 5,
  min: 1,
  max: 2,
  active: true,
  current: 9,
  ...more,
});

// The two rows with `expire` lie a second to either side of `NOW`. The ticket being called has no
// `expire` at all and is held even so.
it.each<[string, Partial<Ticket>, boolean]>([
  ['waiting', { status: 'waiting', expire: NOW + 1000 }, true],
  ['being called', { status: 'calling' }, true],
  ['cancelled', { status: 'cancelled' }, false],
  ['a second past its time', { status: 'waiting', expire: NOW - 1000 }, false],
  ['without an id', { id: undefined, status: 'waiting' }, false],
])('a ticket that is %s is held: %j → %s', (_, more, held) => {
  expect(isHeld(ticket(more), NOW)).toBe(held);
});

// The count is `seq` less `current`: 12 - 9 gives 3, and 12 - 13 gives -1 for a ticket that was
// passed. In the last row neither side has a display number; undefined would equal undefined and
// count as called, which the check for a number in `isCalled` prevents.
it.each<[Partial<Ticket>, Partial<QueueRecord>, number, boolean]>([
  [{ seq: 12, status: 'waiting' }, { current: 9, currentDisplay: 'A9' }, 3, false],
  [{ seq: 12, status: 'waiting' }, { current: 12, currentDisplay: 'A12' }, 0, true],
  [{ seq: 12, status: 'calling' }, { current: 13, currentDisplay: 'A13' }, -1, true],
  [{ seq: 1, number: undefined, status: 'waiting' }, { current: 0 }, 1, false],
])('the ticket %j in the queue %j has %i ahead, and is called: %s', (mine, line, ahead, called) => {
  expect(ticketsAhead(ticket(mine), queue(line))).toBe(ahead);
  expect(isCalled(ticket(mine), queue(line))).toBe(called);
});

it('offers every size up to the largest, and none of a suspended queue', () => {
  const queues = [queue({}), queue({ min: 3, max: 4, active: false }), queue({ min: 5, max: 99 })];
  const sizes = partySizes(queues);
  // The highest `max` sets the length. The suspended 3 and 4 stay in the list with a mark, or it
  // would be 97 long.
  expect(sizes.length).toBe(99);
  expect(sizes.filter(({ suspended }) => suspended).map(({ pax }) => pax)).toEqual([3, 4]);
  expect(partySizes([])).toEqual([]);
});

describe('a salutation', () => {
  it.each([
    ['M', 'en', 'Mr'],
    ['', 'zh', '先生'],
    ['F', 'th', 'Miss'],
    [undefined, 'zh-cn', '小姐'],
  ])('for the gender %j in "%s" is %s', (gender, language, salutation) => {
    expect(salutationOfMember({ gender }, language)).toBe(salutation);
    // The salutation a member starts with has to be among those offered in the same language.
    expect(salutationsIn(language)).toContain(salutation);
  });

  it.each([
    ['小姐', 'en', 'Miss Chan'],
    ['Mrs', 'zh', 'Chan 女士'],
    ['Dr', 'en', 'Chan'],
    [undefined, 'en', 'Chan'],
  ])('%j reads in "%s" as %s', (salutation, language, name) => {
    // The salutation is translated before it is joined to the name: 小姐 becomes Miss and stands in
    // front in English, while 女士 stands behind in Chinese. An unknown one, such as Dr, is dropped.
    expect(fullName('Chan', translateSalutation(salutation, language), language)).toBe(name);
  });
});

describe('the phone of a ticket', () => {
  const settings = {
    countryCode: '+852',
    countryCodes: [
      { code: '+852', country: 'HK' },
      { code: '+853', country: 'MO' },
      { code: '+86', country: 'CN' },
    ],
    regFields: [{ name: 'phone' }],
  };

  // A member's code that the settings list wins over the store's country, and the number comes
  // along. Otherwise the country decides, MO giving +853, or without one the settings' own +852.
  it.each([
    ['+853', 'HK', '+853', '66123456'],
    ['+853', undefined, '+853', '66123456'],
    // A number from elsewhere would reach a stranger here.
    ['+44', 'MO', '+853', ''],
    ['+44', undefined, '+852', ''],
    [undefined, 'HK', '+852', ''],
  ])('of a member with %s, at a store in %s, starts as %s %s', (code, country, start, phone) => {
    const member = { countryCode: code, phone: '66123456' };
    expect(startingPhone(settings, member, country)).toEqual({ countryCode: start, phone });
  });

  it.each([
    ['+86', '13812345678', true],
    ['+86', '12345678', false],
    ['+852', '55120101', true],
    ['+852', '5512010', false],
    ['+852', '', true],
  ])('%s %s passes: %s', (countryCode, phone, passes) => {
    const form = createTicketForm(settings, { salutation: 'Mr', phoneNotify: false });
    form.patchValue({ countryCode, phone, seats: '2' });
    // Both are compared because `valid` alone would also turn false through an error of another
    // field.
    expect([form.valid, form.hasError('phoneInvalid')]).toEqual([passes, !passes]);
  });
});
