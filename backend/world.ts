import { randomUUID } from 'node:crypto';
import type { Settings } from '../src/app/core/context/settings.ts';
import { memberRecord } from './accounts/member-record.ts';
import { type Message, Once } from './accounts/once.ts';
import { Refusal } from './area.ts';
import { Ledger } from './ledger.ts';
import { LiveDocuments } from './live-documents.ts';
import { moveOrder } from './ordering/moves.ts';
import type { Offer, Sale } from './ordering/records.ts';
import { Payments } from './payments/records.ts';
import { callNext } from './queueing/line.ts';
import type {
  Address,
  Court,
  InitDocument,
  Json,
  Member,
  Order,
  Store,
  Table,
  Ticket,
} from './records.ts';
import { initDocument } from './seeds/brand/brand.ts';
import { aboutUs } from './seeds/brand/content.ts';
import { messages } from './seeds/brand/inbox.ts';
import { sampleCourt, sampleStore } from './seeds/dishes/sample-burgers.ts';
import { editions } from './seeds/editions/small-brand.ts';
import { cardPolicy, datedOffers } from './seeds/members/benefits.ts';
import { members, offers, passwords, tastes } from './seeds/members/members.ts';
import { ecreditStore } from './seeds/members/wallet.ts';
import { passcodes } from './seeds/orders/checkout.ts';
import { addressesOf } from './seeds/places/addresses.ts';
import { court, stalls } from './seeds/places/court.ts';
import { rooms } from './seeds/places/hotel.ts';
import { stock, stores } from './seeds/places/stores.ts';
import { uncountedTables } from './seeds/places/tables.ts';

const TABLE_TIME = 90 * 60_000;

/** Everything that one back end knows: a copy of the seeds, and what has happened since. */
export class World {
  readonly init = structuredClone(initDocument);
  /** The other brands of the build. */
  readonly editions = structuredClone(editions);
  readonly stores = structuredClone([
    ...stores,
    ...stalls,
    sampleStore,
    ...editions.map(({ kitchen }) => kitchen),
  ]);
  readonly courts = structuredClone([court, sampleCourt]);
  readonly ecreditStore = structuredClone(ecreditStore);
  readonly members = structuredClone(members);
  /** By member id; apart from the records, so that no answer can hold one. */
  readonly passwords = new Map(passwords);
  readonly rooms = structuredClone(rooms);
  readonly passcodes = { ...passcodes };
  articles: Json[] = structuredClone([
    aboutUs,
    cardPolicy,
    ...editions.flatMap(({ articles }) => articles),
  ]);
  /** What guests have written to the customer service. */
  readonly enquiries: Json[] = [];
  /** The newest version of the phone app, by platform. */
  appVersions: Json = {};
  /** Laid over every answer for an order session. */
  orderSession: Json = { behavior: structuredClone(tastes) };

  /** Each points at its member's one record. */
  readonly sessions = new Map<string, Member>();
  readonly outbox: Message[] = [];
  readonly once = new Once(this.outbox);
  /** How sure the captcha is that a person asks: 0 to 1. */
  captchaScore = 0.9;
  /** Who uses the wallet around the page: the record in its mini program, and the number it vouches for. */
  walletUser: { member?: Json; phone?: string } = {};
  readonly ledger = new Ledger(() => this.now());
  readonly bookmarks = new Map<string, Set<string>>();
  readonly orders = new Map<string, Order>();
  readonly tickets: Ticket[] = [];
  /** What the inbox holds. */
  readonly messages = structuredClone(messages);
  readonly payments = new Payments();
  readonly live = new LiveDocuments();

  readonly #sales = new WeakMap<Order, Sale>();
  lastAddressId = 100;
  lastMemberId = 200;

  readonly #addressBooks = new Map<number, Address[]>();
  readonly #tables = new Map<string, Table>();
  readonly #stock = new Map<number, Record<string, number>>();
  #stockVersion = 0;
  #clockOffset = 0;
  #offers?: Offer[];

  constructor() {
    for (const { id } of stores) this.setStock(id, stock);
  }

  /** Members' coupons. Their times begin at the clock of the first look, as in the ledger. */
  get offers(): Offer[] {
    return (this.#offers ??= structuredClone([...offers, ...datedOffers(this.now())]));
  }

  /**
   * A brand's stores that a guest can find; those of Half Moon when no brand is named. Stalls show with
   * their food court, and the e-shop nowhere.
   */
  listedStores(brandId: unknown): Store[] {
    return this.stores.filter(
      (store) =>
        !store['courtId'] && !store['unlisted'] && store['brandId'] === Number(brandId || 1),
    );
  }

  now(): number {
    return Date.now() + this.#clockOffset;
  }

  setClock(time: string): void {
    this.#clockOffset = Date.parse(time) - Date.now();
  }

  store(id: string | number | undefined): Store | undefined {
    return this.stores.find((store) => store.id === Number(id));
  }

  /** Changes settings of Half Moon. */
  configure(settings: Settings): void {
    Object.assign(this.init.context.config.data, settings);
  }

  /** What the init document tells of a brand; of Half Moon, for an id that no other has. */
  brand(id: unknown): InitDocument['context']['brand'] {
    const edition = this.editions.find((one) => one.id === id);
    return (edition?.init ?? this.init).context.brand;
  }

  knownStore(id: string | number | undefined): Store {
    const store = this.store(id);
    if (store) return store;
    throw new Refusal(404, 'unknown-store', 'We could not find this store.');
  }

  knownCourt(id: string | number | undefined): Court {
    const court = this.courts.find((one) => one.id === Number(id));
    if (court) return court;
    throw new Refusal(404, 'unknown-court', 'We could not find this food court.');
  }

  /** Puts a store in the place of the seeded one with its id, with everything in stock. */
  putStore(store: Store): Store {
    const position = this.stores.findIndex(({ id }) => id === store.id);
    this.stores[position < 0 ? this.stores.length : position] = store;
    this.#stock.delete(store.id);
    this.setStock(store.id, {});
    return store;
  }

  /** A table is opened by the first guest who asks for it. */
  table(name: string): Table {
    const seats = uncountedTables.includes(name) ? undefined : 4;
    const table = this.#tables.get(name) ?? { name, status: 'open', seats };
    table['expire'] ??= this.now() + TABLE_TIME;
    this.#tables.set(name, table);
    return table;
  }

  addressBook(member: Member): Address[] {
    const book = this.#addressBooks.get(member.id) ?? structuredClone(addressesOf(member));
    this.#addressBooks.set(member.id, book);
    return book;
  }

  stock(storeId: number): Record<string, number> {
    return this.#stock.get(storeId) ?? {};
  }

  /** Portions by item id: -1 unlimited, 0 sold out, -999 in preparation, -1000 hidden. */
  setStock(storeId: number, changes: Record<string, number>): void {
    const inventory = { ...this.stock(storeId), ...changes };
    this.#stock.set(storeId, inventory);
    // Counted, not timed: the clock may be set back, and clients drop an older version.
    this.live.publish(`Inventory/S-${storeId}`, { inventory, update: ++this.#stockVersion });
  }

  /** Opens a session, and answers the member as a sign-in does. A copy is laid over their record. */
  signIn(member: Member, sessionId: string = randomUUID()): Member {
    const record = this.members.find(({ id }) => id === member.id) ?? { ...member };
    if (record !== member) Object.assign(record, structuredClone(member));
    this.sessions.set(sessionId, record);
    return { ...memberRecord(this, record), sessionId };
  }

  /** The member of a session, as a sign-in answers them. */
  session(sessionId = ''): Member | undefined {
    const member = this.sessions.get(sessionId);
    return member && { ...memberRecord(this, member), sessionId };
  }

  /** A device is always the same guest. */
  signInGuest(deviceId: string): Member {
    const sessionId = `guest-${deviceId}`;
    const guest = { id: 9000 + this.sessions.size, guest: true, method: 'device' };
    return this.session(sessionId) ?? this.signIn(guest, sessionId);
  }

  /** By its id or its `uuid`; a stall's part of a food court's order by its own id. */
  knownOrder(key: string | number | undefined): Order {
    const orders = [...this.orders.values()];
    const order =
      this.orders.get(String(key)) ??
      orders.flatMap(({ subs = [] }) => subs).find(({ id }) => id === Number(key)) ??
      orders.findLast(({ uuid }) => !!uuid && uuid === key);
    if (order) return order;
    throw new Refusal(404, 'unknown-order', 'We could not find this order.');
  }

  saleOf(order: Order): Sale {
    const sale = this.#sales.get(order) ?? {};
    this.#sales.set(order, sale);
    return sale;
  }

  isTaken(order: Order): boolean {
    return this.saleOf(order).takenAt !== undefined;
  }

  /** Calls the next party in line to the door. */
  callNext(queueId: number): void {
    callNext(this, queueId);
  }

  /** Keeps the order with this status and these `changes`, and tells those who follow it. */
  moveOrder(which: Order | string | number, status: string, changes?: Json): Order {
    const order = typeof which === 'object' ? which : this.knownOrder(which);
    moveOrder(this, order, status, changes);
    return order;
  }
}
