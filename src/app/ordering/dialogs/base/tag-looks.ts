import { Data } from '../../../model/data';
import type { Menu } from '../../../model/menu/menu';

const PLAIN_TAG_COLOR = '#000';
const TAG_PICTURE_WIDTH = 400;

type MaybeMenu = Menu | null | undefined;

/** The ground colour that the menu's badge gives a tag. */
export function tagColor(menu: MaybeMenu, tag: string): string {
  return badgeOf(menu, tag)?.bgColor || PLAIN_TAG_COLOR;
}

/** The address of the badge's picture; empty without one. */
export function tagPicture(menu: MaybeMenu, tag: string): string {
  return Data.getImage(badgeOf(menu, tag), 'default', TAG_PICTURE_WIDTH, true) ?? '';
}

function badgeOf(menu: MaybeMenu, tag: string) {
  return menu?.badges?.find((badge) => badge.tag === tag);
}
