import { memberOf, type MemberRecord } from '../../../core/context/member/member-record';
import type { TasteLike, TasteProfile } from '../../../core/context/order/order-session';
import type { Item } from '../../../model/menu/item';
import { Recommendation } from '../../../model/menu/recommendation';

export type Customer = Pick<MemberRecord, 'id' | 'guest'> | null | undefined;
export type Taste = TasteProfile | null | undefined;

/** Likes by taste segment. `options` is the length of the list that a like came from. */
export type Likes = Map<string, TasteLike & { options: number }>;

/** Rating and popularity of an item that has none. */
const AVERAGE = 2.5;
/** Member ids up to this one belong to the system, not to customers. */
const LAST_RESERVED_ID = 10;

export function compileLikes(food: Taste): Likes {
  const likes: Likes = new Map();
  for (const list of Object.values(food ?? {})) {
    if (Array.isArray(list)) addLikes(likes, list);
  }
  return likes;
}

export function addLikes(likes: Likes, list: readonly TasteLike[]): void {
  for (const like of list) likes.set(like.name, { ...like, options: list.length });
}

/** Scores an item by the customer's likes and its rating and popularity. */
export function calculateScore(member: Customer, food: Taste, item: Item, likes: Likes) {
  const { liked, preference, share } = matchTaste(item.segments ?? [], likes);
  const rating = item.rating || AVERAGE;
  const popularity = item.popularity || AVERAGE;
  const weights = food?.weights;

  const result = new Recommendation();
  result.item = item;
  result.reasons = [
    { type: 'preference', value: liked, score: 5 * preference * (weights?.preference || 0.3) },
    { type: 'rating', value: rating, score: rating * (weights?.rating || 0.4) },
    { type: 'popularity', value: popularity, score: popularity * (weights?.popularity || 0.3) },
    { type: 'ai', value: share, score: share * (weights?.auto || 0.3) },
  ];
  result.score = result.reasons.reduce((sum, reason) => sum + reason.score, 0);
  // Being featured decides the order, but is no part of the score.
  if (shouldFeatured(member, item)) {
    const { featuredRating } = item;
    result.featuredScore = featuredRating;
    result.reasons.push({ type: 'featured', value: featuredRating, score: featuredRating });
  }
  return result;
}

export function shouldFeatured(
  customer: Customer,
  { featuredRating, featuredUsers }: Item,
): boolean {
  if (!featuredRating || !featuredUsers) return false;
  const member = memberOf(customer);
  return member
    ? Number(member.id) > LAST_RESERVED_ID && featuredUsers.includes('member')
    : featuredUsers.includes('guest');
}

/** Featured items first, by their featured rating alone; then the others by score. */
export function compareRecommendation(a: Recommendation, b: Recommendation): number {
  return a.featuredScore || b.featuredScore
    ? (b.featuredScore ?? 0) - (a.featuredScore ?? 0)
    : b.score - a.score;
}

function matchTaste(segments: readonly string[], likes: Likes) {
  const liked: string[] = [];
  let intensity = 0;
  let shares = 0;
  for (const segment of segments) {
    const like = likes.get(segment);
    if (!like) continue;
    if (like.intensity) {
      intensity += like.intensity / 100;
      liked.push(segment);
    }
    shares += (like.prop || 100 / like.options) / 20;
  }
  // Each further liked segment adds a tenth to their mean.
  const preference = liked.length && (intensity / liked.length) * (1 + (liked.length - 1) / 10);
  return { liked, preference, share: segments.length && shares / segments.length };
}
