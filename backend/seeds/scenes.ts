/*
 * Holds the words, emoji and colours from which the brand's banners are drawn. Each scene is
 * looked up by its key, so renaming one means changing whatever asks for it; the stores and the
 * food court ask for welcomes by the names 'noodles' and 'harbour'. In the texts a bar parts
 * English from Chinese, and a slash in a headline parts its two halves.
 */
import type { Scene } from '../home/banners.ts';

/**
 * All five arguments are strings, so the compiler does not notice when two are swapped. The
 * colours become a pair in the order given: 'noodles' has #ffe1a8 first and #ffc68a second.
 */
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
  rare: scene('🍵', '#e4efd2', '#c3dca0', 'Our rarest teas/at member prices|珍藏茗茶/會員優惠', 'With the Gold Card|憑金卡尊享'),
  lantern: scene('🏮', '#ffe0d4', '#ffb9a4', 'A table kept/on holidays|佳節預留/好座位', 'With the Gold Card|憑金卡尊享'),
  scan: scene('📱', '#d8ecff', '#a9d2f5', 'Scan the code/on your table|掃描/枱上二維碼', 'The menu opens at once|餐牌即時開啟'),
  star: scene('⭐', '#fff0c2', '#ffd97a', 'A point for/every dollar|每消費 $1/儲 1 分', 'Pay with them, or choose a reward|可當現金或換獎賞'),
  friends: scene('🧋', '#ffdfe6', '#ffb9c8', 'Tea with/a friend|與好友/一起飲茶', 'The first cup is on us|首杯由我們請客'),
  gift: scene('🎁', '#ffdfe6', '#ffb9c8', 'A tea for/your birthday|生日/送您一杯茶', 'Tell us the day|告訴我們您的生日'),
};
