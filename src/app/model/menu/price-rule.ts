import type { MemberRecord } from '../../core/context/member/member-record';
import { Data } from '../data';
import { type Id, sameId } from '../id';
import type { OrderMode } from '../order/order-mode';
import { policyTier } from '../rules/policy-tier';
import type { Store } from '../store/store';
import { OpeningHours } from '../time/opening-hours';

/** The score of a rule that does not hold. */
export const NO_MATCH = -10_000;
const MATCH = 100;

type Customer = Pick<MemberRecord, 'membership'> | null | undefined;

/** A rule that asks for nothing scores less than one that asks for what is there. */
function score(wanted: readonly string[] | undefined, actual: Id | null | undefined): number {
  if (!wanted?.length) return 0;
  return wanted.some((name) => sameId(name, actual)) ? MATCH : NO_MATCH;
}

/** Says for whom, in which modes and at which hours a price level is in force. */
export class PriceRule extends Data {
  override class = 'PriceRule';
  id?: Id;
  name?: string;
  level = 1;
  priority?: number;
  /** "guest", "member"; none means everybody. */
  users?: string[];
  modes?: OrderMode[];
  tier?: string;
  openings?: OpeningHours;

  static isActive(rule: PriceRule, time: number, store?: Store | null): boolean {
    return OpeningHours.isTimeOpen(store?.brand?.openings, rule.openings, time);
  }

  static getUserScore(rule: PriceRule, member: Customer): number {
    return score(rule.users, member?.membership ? 'member' : 'guest');
  }

  static getModeScore(rule: PriceRule, mode: OrderMode | null | undefined): number {
    return score(rule.modes, mode);
  }

  static getMemberTierScore(rule: PriceRule, member: Customer): number {
    const tier = policyTier(member?.membership) || member?.membership?.tier;
    return score(rule.tier ? [rule.tier] : [], tier);
  }

  /** How well the rule fits the situation; `NO_MATCH` when it does not hold. */
  static getMatch(
    rule: PriceRule,
    time: number,
    mode: OrderMode | null | undefined,
    member: Customer,
    store?: Store | null,
    withTier = false,
  ): number {
    if (!PriceRule.isActive(rule, time, store)) return NO_MATCH;
    const scores = [PriceRule.getUserScore(rule, member), PriceRule.getModeScore(rule, mode)];
    if (withTier) scores.push(PriceRule.getMemberTierScore(rule, member));
    return scores.includes(NO_MATCH) ? NO_MATCH : scores.reduce((sum, part) => sum + part);
  }

  override toProperty(name: string, value: unknown): unknown {
    return name === 'openings' ? Data.toData(OpeningHours, value) : value;
  }
}
