import type { Address, Member } from '../../records.ts';

const home: Address = {
  id: 1,
  name: 'Home',
  full: 'Flat 8B, 21 Moon Street, Wan Chai',
  line: '21 Moon Street',
  unit: '8B',
  floor: '8',
  block: '',
  streetNo: '21',
  street: 'Moon Street',
  neighborhood: 'Wan Chai',
  admin1: 'Hong Kong Island',
  latitude: 22.2765,
  longitude: 114.1675,
  enabled: true,
};

/** Across the harbour: too far for Star Street. */
const office: Address = {
  id: 2,
  name: 'Office',
  full: 'Unit 1203, 26 Jordan Road, Jordan',
  line: '26 Jordan Road',
  unit: '1203',
  floor: '12',
  block: '',
  streetNo: '26',
  street: 'Jordan Road',
  neighborhood: 'Jordan',
  admin1: 'Kowloon',
  latitude: 22.305,
  longitude: 114.1715,
  enabled: true,
};

/** The book with which somebody starts. A guest has a home, so that delivery can be tried at once. */
export function addressesOf({ id, guest }: Member): Address[] {
  if (guest) return [home];
  return id === 101 ? [home, office] : [];
}
