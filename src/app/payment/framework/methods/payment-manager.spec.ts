/*
 * Checks which payment entries `PaymentManager` makes of a list of configurations, with the
 * browser's user agent, the table referral and the mode set for each case. The helper `ask` starts
 * the call and hands back its pending promise, so a test can answer the aggregator's request
 * before it awaits the entries. The cases run against the table of rows that the app provides,
 * unless `withRows` puts a small one in its place.
 */
import { TestBed } from '@angular/core/testing';
import { type AppOptions, settle, setUpApp } from '@test/pages/app';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { PlatformService } from '../../../core/shell/platform.service';
import type { OrderMode } from '../../../model/order/order-mode';
import { CashPaymentComponent } from '../../providers/offline/cash.components';
import { PAYMENT_ROWS } from '../../providers/payment-rows';
import { PaymentManager } from './payment-manager';
import type { PaymentRow } from './payment-row';

const CASH = { gateway: 'cash', method: 'cash' };
const GCASH = { gateway: 'gcash', method: 'gcash' };
const TRANSFER = { gateway: 'xendit', method: 'xendit', sub: 'virtualaccount' };

interface Setting extends AppOptions {
  agent?: string;
  atTable?: boolean;
  mode?: OrderMode;
}

/**
 * It is not async, and wraps the promise in a record: awaiting here would hang a test whose HTTP
 * answer is still to come. `names` is a function, so a rejected call leaves no second rejected
 * promise that nobody handles. The pickup method is 'curbside' throughout.
 */
function ask(configs: PaymentConfig[], { agent = '', mode = 'takeaway', ...more }: Setting = {}) {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent);
  const { http } = setUpApp(more);
  if (more.atTable) TestBed.inject(PlatformService).setReferral('scan');
  const entries = TestBed.inject(PaymentManager).getSupportedPayments(configs, mode, 'curbside');
  return { http, entries, names: async () => (await entries).map(({ name }) => name) };
}

/**
 * Each row starts as a cash row named 'plain', and a test states only what differs. An empty
 * record therefore gives a plain row for `CASH`.
 */
const withRows = (...rows: Partial<PaymentRow>[]): Setting => {
  const plain = { ...CASH, component: CashPaymentComponent, name: 'plain', icons: [] };
  return {
    providers: [{ provide: PAYMENT_ROWS, useValue: rows.map((row) => ({ ...plain, ...row })) }],
  };
};

// The boolean tells whether the one configuration yields an entry. 'dining in' passes although
// 'counter' is not 'curbside', because the pickup method counts for a takeaway only.
it.each<[string, PaymentConfig, Setting, boolean]>([
  ['no row', { gateway: 'cash', method: 'cheque' }, {}, false],
  ['one of the subs', { ...GCASH, sub: 'web' }, {}, true],
  ['another sub', { ...GCASH, sub: 'other' }, {}, false],
  ['for tables only', { ...CASH, locations: ['onpremise'] }, {}, false],
  ['for tables, at one', { ...CASH, locations: ['onpremise'] }, { atTable: true }, true],
  ['not for tables, at one', { ...CASH, locations: ['offpremise'] }, { atTable: true }, false],
  ['for this pickup', { ...CASH, pickupMethod: ['counter', 'curbside'] }, {}, true],
  ['for another pickup', { ...CASH, pickupMethod: ['counter'] }, {}, false],
  ['dining in', { ...CASH, pickupMethod: ['counter'] }, { mode: 'dinein' }, true],
  ['a transfer', TRANSFER, {}, true],
  ['a transfer in a mini program', TRANSFER, { agent: 'AlipayConnect' }, false],
  ['cash in the Google Pay mini app', CASH, { agent: 'gpay-microapps' }, false],
])('%s', async (_, config, setting, isOffered) => {
  // The exact length also catches a configuration that is offered twice.
  expect(await ask([config], setting).entries).toHaveLength(Number(isOffered));
});

it('keeps the order of the configurations, and hands out the very records', async () => {
  const configs = [
    { ...GCASH, id: 2 },
    { ...CASH, name: 'Till' },
  ];
  const [gcash, cash] = await ask(configs).entries;
  // The configuration is spread over the entry: without a name of its own, GCash keeps that of its
  // row, while 'Till' below replaces the row's.
  expect(gcash).toMatchObject({ id: 2, name: 'gcash', iconName: ['gcash'] });
  expect(gcash.config).toBe(configs[0]);
  expect(cash.name).toBe('Till');
});

// The rejection is caught inside `config2Component`, which answers null for GCash, and the loop
// goes on to cash. There 'refused' says no, 'first' passes, and 'second' is not asked.
it('takes the first row that passes; a test that fails costs only its own method', async () => {
  const rows = withRows(
    { ...GCASH, when: () => Promise.reject(new Error('No script')) },
    { name: 'refused', when: async () => false },
    { name: 'first' },
    { name: 'second' },
  );
  expect(await ask([GCASH, CASH], rows).names()).toEqual(['first']);
});

describe('the aggregator', () => {
  const aggregator = (id: number) => ({ id, gateway: 'bizforest', method: 'cash' });
  // `name: null` leaves the name to the channel, whose record is spread over the entry.
  const rows = withRows({}, { gateway: 'bizforest', name: null });

  it('is asked once, and its channels come last', async () => {
    // The aggregator's two records stand around `CASH`. They are left out of the list themselves,
    // and the first one, with id 1, is used for the request.
    const { http, names } = ask([aggregator(1), CASH, aggregator(2)], rows);
    await settle();
    // `expectOne` throws when there is no request yet, hence the wait before it, and also when
    // there are two, which proves the single asking.
    const request = http.expectOne(({ url }) => url.includes('pay/config.json'));
    expect(JSON.parse(request.request.body).charge.id).toBe(1);
    request.flush({ data: { paymentMethods: [{ paymentChannel: 'MPGS', name: 'Card' }] } });
    expect(await names()).toEqual(['plain', 'Card']);
  });

  it("is the brand's when the store has none, and its failure is the call's", async () => {
    // The store's list holds only cash, so the manager falls back to `context.payments`.
    const { http, entries } = ask([CASH], { ...rows, context: { payments: [aggregator(9)] } });
    await settle();
    const request = http.expectOne(({ url }) => url.includes('pay/config.json'));
    request.flush('Too late', { status: 490, statusText: 'Refused' });
    // The request comes before the loop over the configurations, so its failure leaves not even
    // cash on offer.
    await expect(entries).rejects.toMatchObject({ status: 490 });
  });
});
