/*
 * Joins the areas' address rows into one flat list. `partners` and `editions` are lists already
 * and are spread, so that each entry is a single `Addresses`.
 */
import { account, partners } from './account.ts';
import { app } from './app.ts';
import { directory } from './directory.ts';
import { editions, rondivo } from './editions.ts';
import { memberArea, wallet } from './member-area.ts';
import { ordering } from './ordering.ts';
import type { Addresses } from './row.ts';
import { sandbox } from './sandbox.ts';

export const ADDRESSES: Addresses[] = [
  app,
  account,
  ...partners,
  ordering,
  directory,
  memberArea,
  wallet,
  ...editions,
  rondivo,
  sandbox,
];
