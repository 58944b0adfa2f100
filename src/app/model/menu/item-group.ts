import { registerContainer } from '../containers';
import { Data } from '../data';
import type { Id } from '../id';
import { Item } from './item';

/**
 * Which items show where. The key is the id of a category or item that lists the group, alone or
 * followed by "." and the group's position there; the value maps item ids to 0 (hidden) or 1.
 */
export type PublishedMap = Record<string, Record<Id, number | boolean | undefined> | undefined>;

/** The items of a category, a choice list of a set, or the modifiers of an item. */
export class ItemGroup extends Data {
  override class = 'ItemGroup';
  id!: Id;
  backendId?: Id;
  /** The item that is chosen at first. */
  defaultId?: Id;
  name?: string;
  desc?: string;
  type?: string;
  tags: string[] = [];
  printers: Id[] = [];
  users?: string[];
  cmap: PublishedMap = {};

  items: Item[] = [];
  /** The items that are no variation of another item of the group. */
  parentItems?: Item[];
  /** What is chosen while an item is being configured. */
  selected?: Item[];

  modifier = false;
  optional = false;
  skippable = false;
  /** One item may be chosen more than once. */
  repeat = false;
  choices = 1;
  min = 1;
  max = 1;
  /** How many different items may be chosen. */
  choiceLimit?: number;
  /** "weighting" counts the choice by weight instead of by units. */
  itemCountType?: string;
  minItemWeighting?: number;
  maxItemWeighting?: number;
  minPrice?: number;
  maxPrice?: number;
  pagerMode?: string;
  /** The two sets of tags by which variations are narrowed down. */
  filters?: string[];
  filters2?: string[];
  /** The questions that go with them. */
  filter?: string;
  filter2?: string;

  static getPublishedItems(group: ItemGroup, time: number): Item[] {
    return Item.filterPublished(group.items, time);
  }

  /** The items that are published where an owner lists the group at a position. */
  static getPublishedItemsWithMap(
    ownerId: Id,
    group: ItemGroup,
    position: number,
    accept?: (item: Item) => boolean,
  ): Item[] {
    return Item.filterPublishedItems(group.items, group.cmap, ownerId, position, accept);
  }

  override toProperty(name: string, value: unknown): unknown {
    return name === 'items' || name === 'parentItems' ? Data.toDataArray(Item, value) : value;
  }
}

registerContainer('ItemGroup', ItemGroup);
