/*
 * Fails when a configuration of the pay counter has no row in the tables of `rows/`. The folder is
 * read at run time, so a new table needs no entry here.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { test } from 'node:test';
import { CONFIGS, type ProviderRow } from './provider-row.ts';

void test('every way to pay at the pay counter has a journey', async () => {
  const files = readdirSync(`${import.meta.dirname}/rows`);
  const tables: object[] = await Promise.all(files.map((file) => import(`./rows/${file}`)));
  // Each module yields its exports, and each export is taken to be a table of rows, so files in
  // `rows/` should export nothing else.
  const rows: ProviderRow[] = tables.flatMap(Object.values).flat();
  const untried = [...CONFIGS.keys()].filter((key) => !rows.some(({ config }) => config === key));
  assert.deepEqual(untried, []);
});
