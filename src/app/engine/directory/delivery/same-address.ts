import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { textOf } from '../../../util/localized';

/** What leads a rider to a door. Not the lines that sum it up: they come in several languages. */
// prettier-ignore
const PARTS = [
  'latitude', 'longitude', 'postal', 'streetNo', 'street', 'building', 'block', 'floor', 'unit', 'note',
];

/** Whether both lead to the same door, whatever they are called. `fields` are those of the brand. */
export function isSameAddress(
  one: DeliveryAddress,
  other: DeliveryAddress,
  fields: readonly string[] = [],
): boolean {
  return [...PARTS, ...fields].every((part) => textOf(one, part) === textOf(other, part));
}
