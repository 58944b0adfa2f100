/*
 * Checks how addresses turn into text, in English from the door outwards and in Chinese from the
 * region inwards. Each table row holds one address with both expected texts, and the test body
 * calls the function once per language, with a callback that looks up the words in a small table.
 */
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { bookText, confirmText, rowText, typedText } from './address-texts';

const WORDS = {
  en: { streetNo: 'No.', block: 'Block', floor: '/F', unit: 'Unit' },
  zh: { streetNo: '號', block: '座', floor: '樓', unit: '室' },
};

const FULL: DeliveryAddress = {
  unit: '8B',
  floor: '8',
  block: 'A',
  streetNo: '21',
  street: 'Moon Street',
  neighborhood: 'Wan Chai',
  admin1: 'Hong Kong Island',
};
const WITHOUT_FLOOR: DeliveryAddress = { ...FULL, floor: undefined };
/**
 * The cast lets a number 0 pass for the declared string, because the writers differ on it: a row
 * leaves such a floor out, while the other texts print 0/F.
 */
const GROUND_FLOOR: DeliveryAddress = { ...FULL, floor: 0 as unknown as string };

/**
 * `typedText` reads `district` and `region`, so the two record names are moved over to those of
 * the form.
 */
const asTyped = ({ neighborhood, admin1, ...rest }: DeliveryAddress): DeliveryAddress => ({
  ...rest,
  district: neighborhood,
  region: admin1,
});

const EN = '21 Moon Street, Wan Chai, Hong Kong Island';
const ZH = 'Hong Kong Island Wan Chai Moon Street 21號';

// The last row has no parts, so `bookText` falls back to the trimmed `full`, which wins over
// `line`.
it.each([
  ['a row', rowText, FULL, `Unit 8B, 8/F, Block A, ${EN}`, `${ZH}\nA座 8樓 8B室`],
  ['a row', rowText, WITHOUT_FLOOR, `Unit 8B, Block A, ${EN}`, `${ZH}\nA座 8B室`],
  ['a row', rowText, GROUND_FLOOR, `Unit 8B, Block A, ${EN}`, `${ZH}\nA座 8B室`],
  ['the book', bookText, FULL, `Unit 8B, 8/F, Block A, ${EN}`, `${ZH} A座 8樓 8B室`],
  ['the book', bookText, WITHOUT_FLOOR, `Unit 8B, Block A, ${EN}`, `${ZH} A座 8B室`],
  ['the book', bookText, GROUND_FLOOR, `Unit 8B, 0/F, Block A, ${EN}`, `${ZH} A座 0樓 8B室`],
  ['the book', bookText, { full: ' 1 Pier ', line: 'unused' }, '1 Pier', '1 Pier'],
] as const)('%s reads %s %j', (_place, textOf, address, english, chinese) => {
  expect(textOf(address, 'en', (part) => WORDS.en[part])).toBe(english);
  expect(textOf(address, 'zh-cn', (part) => WORDS.zh[part])).toBe(chinese);
});

// The space at the end is expected, since every piece brings its own ending. An empty piece brings
// none, hence 'Pier, Island ' without stray commas.
it.each([
  [FULL, 'Unit 8B, 8/F, Block A, 21 Moon Street, Wan Chai, Hong Kong Island ', `${ZH} A座8樓8B室`],
  [WITHOUT_FLOOR, 'Unit 8B, Block A, 21 Moon Street, Wan Chai, Hong Kong Island ', `${ZH} A座8B室`],
  [
    GROUND_FLOOR,
    'Unit 8B, 0/F, Block A, 21 Moon Street, Wan Chai, Hong Kong Island ',
    `${ZH} A座0樓8B室`,
  ],
  [{ street: 'Pier', admin1: 'Island' }, 'Pier, Island ', 'Island Pier '],
])('what was typed reads %j', (address, english, chinese) => {
  const typed = asTyped(address);
  expect(typedText(typed, 'en', (part) => WORDS.en[part])).toBe(english);
  expect(typedText(typed, 'zh', (part) => WORDS.zh[part])).toBe(chinese);
});

// A filled `full` or `line` replaces the street parts but keeps the door. FULL has neither, so the
// trimmed typed text is returned.
it.each([
  [
    { ...FULL, full: '21 Moon Street' },
    'Unit 8B, 8/F, Block A, 21 Moon Street',
    '21 Moon Street\nA座 8樓 8B室',
  ],
  [{ ...WITHOUT_FLOOR, line: 'Moon' }, 'Unit 8B, Block A, Moon', 'Moon\nA座 8B室'],
  [{ ...GROUND_FLOOR, line: 'Moon' }, 'Unit 8B, 0/F, Block A, Moon', 'Moon\nA座 0樓 8B室'],
  [FULL, 'as typed', 'as typed'],
])('to be confirmed is %j', (address, english, chinese) => {
  expect(confirmText(address, ' as typed ', 'en', (part) => WORDS.en[part])).toBe(english);
  expect(confirmText(address, ' as typed ', 'tc', (part) => WORDS.zh[part])).toBe(chinese);
});
