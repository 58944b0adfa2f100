/** What the brand asks about an address. Searches and places on the map fill the last five. */
import type { Json } from '../../records.ts';
import { bilingual } from '../brand/writing.ts';

/**
 * The further members are spread last, so a key among them wins over the text input and the title
 * set here.
 */
const field = (name: string, title: string, more: Json = {}): Json => ({
  name,
  input: 'text',
  ...bilingual('title', title),
  ...more,
});

/**
 * The component names the piece of a Google address that belongs in the field: 'route' is the name
 * of a street, 'street_number' the number on it.
 */
const fromPlace = (name: string, title: string, component: string) =>
  field(name, title, { component });

/**
 * The pattern for a floor takes digits alone: '12' matches, while 'G' and '12A' do not.
 */
export const addressFields = [
  {
    input: 'gmap',
    autofill: true,
    ...bilingual('title', 'Street or building|街道或大廈'),
    ...bilingual('example', 'Moon Street|月街'),
  },
  field('name', 'Address Type|地址類別', { options: ['home', 'work'] }),
  field('unit', 'Flat|單位', bilingual('example', '8B')),
  field('floor', 'Floor|樓層', { ...bilingual('example', '12'), regex: '^\\d+$' }),
  fromPlace('building', 'Building|大廈', 'premise'),
  fromPlace('streetNo', 'Number|門牌', 'street_number'),
  fromPlace('street', 'Street|街道', 'route'),
  fromPlace('neighborhood', 'District|地區', 'neighborhood'),
  fromPlace('admin1', 'Region|區域', 'administrative_area_level_1'),
];
