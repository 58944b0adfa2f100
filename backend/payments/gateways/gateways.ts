import type { Gateway } from '../records.ts';
import { AGGREGATOR } from './aggregator.ts';
import { CARDS_AND_WALLETS } from './cards.ts';
import { OFFLINE } from './offline.ts';
import { REDIRECTS } from './redirects.ts';
import { ROOM } from './room.ts';
import { IN_WALLETS } from './wallets.ts';

/** Every way to pay that the stand-in knows. The pay counter offers them in this order. */
export const GATEWAYS: Gateway[] = [
  ...OFFLINE,
  ...CARDS_AND_WALLETS,
  ...REDIRECTS,
  AGGREGATOR,
  ...ROOM,
  ...IN_WALLETS,
];
