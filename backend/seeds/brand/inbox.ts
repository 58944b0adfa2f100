/*
 * Seeds the messages of the inbox, with times computed from plain dates. Unlike the other brand
 * seeds, the texts are not split into a member for each language: English and Chinese stay in one
 * string with a bar between them, for the reader to take apart. The order is kept by hand, so a
 * new message has to be placed by its date.
 */
import { pictureOf } from '../../home/banners.ts';
import type { Message } from '../../records.ts';

/**
 * Fixes the hour and the offset, so the result is the same on any machine: `on('2025-12-26')` is
 * 02:00 UTC on that day. Some messages store it as `create` and others as `start`.
 */
const on = (date: string) => Date.parse(`${date}T10:00+08:00`);

/** The newest first. Texts are in English and in Chinese. */
export const messages: Message[] = [
  {
    id: 81,
    noticeId: 810,
    memberId: 101,
    type: 'order',
    subtitle: 'Your noodles are on their way to the counter.|您的麵即將送到取餐櫃檯。',
    create: on('2025-12-26'),
    body: 'Show your number at the counter.\nThe bowl stays hot for ten minutes.|請於櫃檯出示號碼。\n麵會保溫十分鐘。',
  },
  {
    id: 5,
    noticeId: 5,
    type: 'notice',
    title: 'A milk tea for you|送您一杯奶茶',
    subtitle:
      'Our thanks for your tenth bowl. Find it under Rewards before it gets cold.|多謝您第十次光臨，請到「獎賞」領取。',
    start: on('2025-12-24'),
    images: { default: pictureOf('pearls', 'still', 1) },
    body: 'Ten bowls, one milk tea.\n\nShow the coupon at any of our stores until the end of January.\n<a href="https://halfmoon.example/tea">See the tea list</a>|十碗麵，一杯奶茶。\n\n優惠券於一月底前適用於所有分店。\n<a href="https://halfmoon.example/tea">查看茶單</a>',
  },
  {
    id: 6,
    noticeId: 60,
    type: 'notice',
    title: 'New: our fish pot|新菜：魚煲',
    subtitle:
      'River fish, tofu and white pepper, for the cold days.|河魚、豆腐、白胡椒，冬日暖胃。',
    start: on('2025-12-18'),
    body: 'It simmers for forty minutes, so order it first.\nFor two, $ 138.|慢火煮四十分鐘，請先下單。\n二人份，$138。',
  },
  {
    id: 9,
    noticeId: 9,
    type: 'notice',
    title: 'Holiday hours|假期營業時間',
    subtitle:
      'All stores stay open. On New Year’s Eve we close early.|所有分店照常營業，除夕提早休息。',
    create: on('2025-12-10'),
    body: 'On December 31 the last order is at 20:00.|十二月三十一日最後點餐時間為 20:00。',
  },
];
