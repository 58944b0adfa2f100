import { Injectable } from '@angular/core';
import type { MemberRecord } from '../../core/context/member/member-record';
import { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { Menu } from '../../model/menu/menu';
import { NO_MATCH, PriceRule } from '../../model/menu/price-rule';
import type { OrderMode } from '../../model/order/order-mode';
import { policyTier } from '../../model/rules/policy-tier';
import type { Store } from '../../model/store/store';

type Mode = OrderMode | null | undefined;
type Customer = Pick<MemberRecord, 'membership'> | null | undefined;
type Prices = Pick<Item, 'price' | 'originalPrice'>;

/** Picks the price level for the time, mode and member, and writes its prices into the menu. */
@Injectable({ providedIn: 'root' })
export class PriceManager {
  /** The level last put in force, and the rules of that menu. */
  level = 1;
  priceRules: PriceRule[] = [];
  /** Whether the last `updateBasePrice` changed the level. */
  priceLevelChange = false;
  /** Whether the last `memberTierPrice` changed a price. */
  tierPriceChange = false;

  debugTime?: number | null;
  debugSpotOpenTime?: number | null;
  /** The order time, on the store's clock. */
  directoryUnixTime?: number | null;

  // Prices are overwritten in place; these are the way back.
  private readonly loadedPrices = new WeakMap<Item, Prices>();
  private readonly relevelledMenus = new WeakSet<Menu>();
  /** The menus on which a member's tier prices are in force. */
  private readonly tieredMenus = new WeakSet<Menu>();

  /** The time at which rules are judged. */
  getTime(): number {
    return this.debugTime || this.directoryUnixTime || Date.now();
  }

  setDebugTime(time: number | null | undefined): void {
    this.debugTime = time;
  }

  setDebugSpotOpenTime(time: number | null | undefined): void {
    this.debugSpotOpenTime = time;
  }

  /** The level of the best rule without a tier. */
  pickPriceRule(menu: Menu, mode: Mode, member: Customer, store?: Store | null): number {
    const time = this.getTime();
    const rule = bestRule(
      menu.priceRules?.filter(({ tier }) => !tier),
      (rule) => PriceRule.getMatch(rule, time, mode, member, store),
      outranks,
    );
    return rule?.level ?? 1;
  }

  /** The level of the best rule for the member's tier. */
  pickPriceTierRule(menu: Menu, mode: Mode, member: Customer, store?: Store | null): number {
    const time = this.getTime();
    const rule = bestRule(
      menu.priceRules,
      (rule) => PriceRule.getMatch(rule, time, mode, member, store, true),
      (rule, chosen) => outranks(rule, chosen) && rule.tier === tierOf(member),
    );
    return rule?.level ?? 1;
  }

  /** Puts the level of `pickPriceRule` in force. */
  updateBasePrice(menu: Menu, mode: Mode, member: Customer, store?: Store | null): void {
    const level = this.pickPriceRule(menu, mode, member, store);
    this.priceLevelChange = level !== menu.priceLevel;
    if (!this.priceLevelChange) return;
    this.level = menu.priceLevel = level;
    this.priceRules = menu.priceRules ?? [];
    this.relevelledMenus.add(menu);
    for (const item of itemsOf(menu)) this.resetPrice(item, menu);
  }

  /** Puts the member's tier prices in force, and takes back those of whoever came before. */
  memberTierPrice(menu: Menu, mode: Mode, member: Customer, store?: Store | null): void {
    const tier = tierOf(member);
    const baseLevel = this.pickPriceRule(menu, mode, member, store);
    const tierLevel = this.pickPriceTierRule(menu, mode, member, store);
    const differs = !!tier && !!tierLevel && tierLevel !== baseLevel;
    this.tierPriceChange = false;
    if (!differs && !this.tieredMenus.delete(menu)) return;
    if (differs) this.tieredMenus.add(menu);
    for (const item of itemsOf(menu)) {
      const before = item.price;
      this.resetPrice(item, menu);
      if (differs && item.memberTier?.includes(tier)) {
        item.originalPrice = Item.getPrice(item, baseLevel);
        item.price = Item.getPrice(item, tierLevel);
      }
      if (item.price !== before) this.tierPriceChange = true;
    }
  }

  /** Works out what each set costs at least and at most. One with free choices has just its price. */
  updateMinMaxPrice(menu: Menu): void {
    for (const item of itemsOf(menu)) {
      if (!item.groupIds?.length) continue;
      const steps = item.groupIds.flatMap((id) => menu.gmap?.[id] ?? []);
      steps.forEach(updatePriceRange);
      const isFree = steps.every(({ items }) => items.every(({ price }) => price <= 0));
      const total = (name: 'minPrice' | 'maxPrice') =>
        isFree ? undefined : steps.reduce((sum, step) => sum + (step[name] ?? 0), item.price);
      item.minPrice = total('minPrice');
      item.maxPrice = total('maxPrice');
    }
  }

  private resetPrice(item: Item, menu: Menu): void {
    let loaded = this.loadedPrices.get(item);
    if (!loaded) {
      loaded = { price: item.price, originalPrice: item.originalPrice };
      this.loadedPrices.set(item, loaded);
    }
    Object.assign(item, loaded);
    if (this.relevelledMenus.has(menu)) item.price = Item.getPrice(item, menu.priceLevel);
  }
}

/** The first rule that holds, unless a later one scores higher and may replace it. */
export function bestRule(
  rules: readonly PriceRule[] | undefined,
  scoreOf: (rule: PriceRule) => number,
  mayReplace: (rule: PriceRule, chosen: PriceRule) => boolean,
): PriceRule | undefined {
  let chosen: PriceRule | undefined;
  let best = NO_MATCH;
  for (const rule of rules ?? []) {
    const score = scoreOf(rule);
    if (score > best && (!chosen || mayReplace(rule, chosen))) {
      chosen = rule;
      best = score;
    }
  }
  return chosen;
}

function outranks(rule: PriceRule, other: PriceRule): boolean {
  return (rule.priority ?? 0) > (other.priority ?? 0);
}

function tierOf(member: Customer): string | undefined {
  const membership = member?.membership;
  const tier = policyTier(membership) || membership?.tierName || membership?.tier;
  return tier ? String(tier) : undefined;
}

function itemsOf(menu: Menu): Item[] {
  return Object.values(menu.gmap ?? {}).flatMap((group) => group?.items ?? []);
}

/** What the choices that a group demands cost at least and at most. */
function updatePriceRange(group: ItemGroup): void {
  if (!(group.min > 0)) return;
  // A price below zero, too, takes an item off the menu.
  const offered = group.items.filter(({ price, suspended }) => price >= 0 && !suspended);
  const prices = offered.map(({ price }) => price * group.min);
  group.minPrice = prices.length ? Math.min(...prices) : 0;
  group.maxPrice = prices.length ? Math.max(...prices) : 0;
}
