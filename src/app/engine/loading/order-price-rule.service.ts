import { inject, Injectable } from '@angular/core';
import { PriceRule } from '../../model/menu/price-rule';
import { bestRule, PriceManager } from './price-manager';

type Situation = Parameters<PriceManager['pickPriceRule']>;

/** Finds the price rule for an order as a whole. `PriceManager` finds those for its items. */
@Injectable({ providedIn: 'root' })
export class OrderPriceRuleService {
  private readonly priceManager = inject(PriceManager);

  /** The rule that fits best, whatever its tier and priority; of equals the first. */
  pickOrderMinMax(...[menu, mode, member, store]: Situation): PriceRule | undefined {
    const time = this.priceManager.getTime();
    const scoreOf = (rule: PriceRule) => PriceRule.getMatch(rule, time, mode, member, store);
    return bestRule(menu.priceRules, scoreOf, () => true);
  }
}
