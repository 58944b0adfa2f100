import type { Id } from '../../../../model/id';
import type { Item } from '../../../../model/menu/item';

/**
 * A pair ("pickles", "no pickles") shows as one row: that of the half which names the other.
 * Where each names the other, the included half has the row, else the first.
 */
export function hiddenPartnerIds(modifiers: readonly Item[]): Id[] {
  return modifiers.flatMap((modifier) => {
    const { id, absentId } = modifier;
    if (!absentId || absentId === id) return [];
    const pair = modifiers.filter(
      (other) => other === modifier || (other.id === absentId && other.absentId === id),
    );
    const shown = pair.find(({ baseQty }) => baseQty > 0) ?? pair[0];
    return shown === modifier ? [absentId] : [];
  });
}
