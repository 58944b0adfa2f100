const numbered = Array.from({ length: 30 }, (_, index) => String(index + 1));

/** The stores that know their tables. Any other takes any name. */
export const tableNames: Partial<Record<number, string[]>> = { 7: [...numbered, '12A'] };

/** Nobody has been counted at these yet. */
export const uncountedTables = ['12A'];

/** What is printed on a table for those who cannot scan its link. */
export const tableCodes = [
  { storeId: 5, code: 'TEA5', name: '12', session: 'K1' },
  { storeId: 7, code: 'AB12', name: '12A', session: 'k9' },
];
