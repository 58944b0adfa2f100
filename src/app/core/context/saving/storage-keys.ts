import type { ContextData } from '../init/init-document';

type ContextIds = Pick<ContextData, 'groupId' | 'courtId' | 'brandId'>;

/** The member key of a context that names no loyalty programme. */
export const BARE_MEMBER_KEY = 'type=member';

/** The key of a store that belongs to one food court or brand; none without a group. */
export function scopedKey(type: string, { groupId, courtId, brandId }: ContextIds): string | null {
  if (!groupId) return null;
  const key = `type=${type}&groupId=${groupId}`;
  if (courtId) return `${key}&courtId=${courtId}`;
  return brandId ? `${key}&brandId=${brandId}` : key;
}

/** Members belong to a loyalty programme, which several brands may share. */
export function memberKey({ crm }: Pick<ContextData, 'crm'>): string {
  if (!crm) return BARE_MEMBER_KEY;
  const key = `${BARE_MEMBER_KEY}&crm=${crm.type}`;
  return crm.source ? `${key}&source=${crm.source}` : key;
}

/** The time stamp that ends every init address stays out of the key. */
export function initDocumentKey(address: string): string {
  return `type=cache&url=${address.split('&t=')[0]}`;
}
