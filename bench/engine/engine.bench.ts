/*
 * Times three jobs of the ordering engine, called directly and without a page: parsing a large
 * menu, building and preparing it, and pricing an order of 50 lines. Parsing is the yardstick, and
 * the other two are also printed as multiples of it. The menu is kept as text, from which each
 * loading run gets a record of its own; the pricing runs share one order and one menu.
 */
import { store } from '../../backend/seeds/brand/writing.ts';
import { largeMenu } from '../../backend/seeds/dishes/large-menu.ts';
import { prepareMenu } from '../../src/app/engine/menu/prepare-menu';
import { calculateTotals } from '../../src/app/engine/order/totals';
import { Data } from '../../src/app/model/data';
import { Order } from '../../src/app/model/order/order';
import { OrderItem } from '../../src/app/model/order/order-item';
import { Store } from '../../src/app/model/store/store';
import { median, printFigure } from '../figures.ts';

const WARM_UP = 10;
const RUNS = 31;

/** The median time of `work`; making its input is not counted. */
function measure<T>(input: () => T, work: (input: T) => unknown): number {
  // Of 41 runs the first 10 are dropped, and the median is the 16th of the 31 sorted times.
  const times = Array.from({ length: WARM_UP + RUNS }, () => {
    const given = input();
    const start = performance.now();
    work(given);
    return performance.now() - start;
  });
  return median(times.slice(WARM_UP));
}

function load(record: unknown) {
  const menu = Data.toData(Store, record).menu!;
  prepareMenu(menu);
  return menu;
}

const text = JSON.stringify(
  store(5, 'Benchmark', {
    ...largeMenu({ items: 2000, categories: 60 }),
    serviceCharge: 10,
    pickupItemCharge: 1,
    taxRules: [{ itemType: 'all', rate1: 0.09, alias1: 'GST' }],
  }),
);

const menu = load(JSON.parse(text));
const order = Data.toData(Order, { type: 'takeaway', takeout: true });
order.orderitems = Object.values(menu.imap!)
  .slice(0, 50)
  .map((item) => Data.toData(OrderItem, { total: item?.price, items: [{ ...item, quantity: 1 }] }));
const terms = { menu, currency: 'SGD', settings: { serviceChargeTaxable: true } };

const parsing = measure(() => text, JSON.parse);
const loading = measure(() => JSON.parse(text), load);
/**
 * The first line gets one more before each run, so no run prices the same order as the one before.
 */
const pricing = measure(
  () => order.orderitems[0].quantity++,
  () => calculateTotals(order, terms),
);

/**
 * 30 ms beside a parsing time of 10 ms gives `3.00 × JSON.parse`.
 */
const besideParsing = (time: number) => `${(time / parsing).toFixed(2)} × JSON.parse`;
console.log(`Engine: 2,000 items in 60 categories, ${Math.round(text.length / 1000)} kB`);
printFigure('JSON.parse', parsing);
printFigure('build and prepare the menu', loading, `${besideParsing(loading)}, target 5 ×`);
printFigure('recalculate 50 lines', pricing, `${besideParsing(pricing)}, target 2 ms`);
console.log(`  (service ${order.serviceCharge}, packing ${order.handling}, tax ${order.tax})`);
