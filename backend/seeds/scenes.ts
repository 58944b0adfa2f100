import type { Scene } from '../home/banners.ts';

const scene = (emoji: string, from: string, to: string, headline: string, line: string): Scene => ({
  emoji,
  ground: [from, to],
  headline,
  line,
});

/** What the brand's banners show, by the name in their address. */
export const scenes: Record<string, Scene> = {
  noodles: scene('🍜', '#ffe1a8', '#ffc68a', 'Noodles pulled/when you order|麵條現拉/即叫即煮', 'Ready in twelve minutes|十二分鐘上桌'),
  dumplings: scene('🥟', '#ffe0d4', '#ffc2ac', 'Folded by hand/this morning|今早手包/新鮮出籠', 'Six to a basket|一籠六隻'),
  moon: scene('🥮', '#e6e0ff', '#c9c0f5', 'Moon cakes/from our oven|自家烘焙/中秋月餅', 'Small batches, while they last|小批製作，售完即止'),
  cucumber: scene('🥒', '#e3f3d4', '#c2e3a6', 'A cool start/to any bowl|一碟爽脆/拍青瓜', 'Smashed cucumber, $ 28|清爽前菜，$ 28'),
  pearls: scene('🧋', '#f6e2cf', '#e6c3a0', 'Pearls cooked/every hour|珍珠每小時/新鮮煮', 'Milk tea, hot or iced|奶茶冷熱皆宜'),
  tea: scene('🫖', '#d9efe6', '#aedbc7', 'A pot of tea/on the house|送您/一壺好茶', 'For members, every Monday|會員逢星期一'),
  harbour: scene('⛴️', '#d8ecff', '#a9d2f5', 'Lunch by/the water|海邊/午餐', 'Half Moon Harbour, Pier 7|半月海港店，中環7號碼頭'),
  kitchen: scene('🧑‍🍳', '#ffe9b8', '#ffd27a', 'Watch the/dough fly|看師傅/飛麵', 'One minute in our kitchen|走進廚房一分鐘'),
  gift: scene('🎁', '#ffdfe6', '#ffb9c8', 'A tea for/your birthday|生日/送您一杯茶', 'Tell us the day|告訴我們您的生日'),
};
