import type { StoreMenuSettings } from '../../core/context/settings';
import { Data } from '../data';

/* eslint-disable @typescript-eslint/no-unsafe-declaration-merging, @typescript-eslint/no-empty-object-type
   -- the table of all settings says what the record holds, and each is optional. */
export interface MenuSettings extends StoreMenuSettings {}

/** The store's own settings for its menu, charges and rounding. */
export class MenuSettings extends Data {}
