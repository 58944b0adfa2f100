import { isObject } from '../../../../util/is-object';
import { parseJson } from '../../../../util/parse-json';

/** "…, postal code: 518000", in Chinese. */
const POSTAL_CODE = /\s*(邮政编码|郵政編碼)[:：]\s*\S+$/;

/** The address to search for at once, from a link or an opener. A record is none. */
export function prefillText(given: unknown): string {
  if (typeof given !== 'string') return '';
  const decoded = parseJson(given);
  if (isObject(decoded)) return '';
  return (typeof decoded === 'string' ? decoded : given).replace(POSTAL_CODE, '');
}
