import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';

/** The address as the locator saves it: the floor goes with the unit, and the street may name it. */
export function newAddress(
  { floor, ...parts }: Partial<Record<string, string>>,
  country = 'HK',
): DeliveryAddress {
  return {
    ...parts,
    geocode: true,
    type: 'shipping',
    unit: floor ? `${parts['unit'] ?? ''},${floor}` : parts['unit'],
    name: parts['name'] || parts['street'],
    country,
  };
}
