/*
 * Checks the functions that work out a stamp card, without rendering anything. `drawn` writes a
 * card as a string with one character for each position, so that collected, shaded, spent and
 * reward positions can be compared in one look. The other tests cover the choice of pictures and
 * the sorting of cards.
 */
import { cellPicture, sortCards, stampCells, type StampCard } from './stamp-cells';

const REWARD = { stampRewards: [{ reward: { name: 'A tea' } }] };
/**
 * Ten slots, of which only the one at `position`, counted from 1, has a reward.
 */
const rewardAt = (position: number) =>
  Array.from({ length: 10 }, (_, index) => (index + 1 === position ? REWARD : {}));

/** A digit for a number, "s" for a stamp, "f" for a faded one, "g" for a gift; capitals are spent. */
function drawn(card: StampCard): string {
  // `card` comes last, so its own template replaces the ten positions, even when it is given as
  // undefined: that case draws nothing.
  const { cells, shadeIndex } = stampCells({ template: { max: 10 }, ...card });
  return cells
    .map((cell) => {
      const { index, claimed, active, slot } = cell;
      // With 7 stamps and a reward at 5, `shadeIndex` is 4: positions 1 to 4 give "f", 6 and 7
      // give "s", and position 10 is written as 0.
      const plain = claimed ? (index <= shadeIndex ? 'f' : 's') : String(index % 10);
      const sign = slot?.stampRewards?.length ? 'g' : plain;
      return active ? sign : sign.toUpperCase();
    })
    .join('');
}

// Of the redemptions [2, 5] the last one counts, so positions 1 to 5 are capitals. An empty reward
// list at position 3 still shades 1 and 2, though position 3 itself is drawn as a plain stamp.
it.each<[string, StampCard, string]>([
  ['no reward', { stamps: 3 }, 'sss4567890'],
  ['a reward ahead', { stamps: 3, stampSlots: rewardAt(5) }, 'sss4g67890'],
  ['a reward reached', { stamps: 7, stampSlots: rewardAt(5) }, 'ffffgss890'],
  ['and spent', { stamps: 7, stampSlots: rewardAt(5), redemptions: [2, 5] }, 'FFFFGss890'],
  [
    'an empty list shades too',
    { stamps: 4, stampSlots: [{}, {}, { stampRewards: [] }] },
    'ffss567890',
  ],
  ['more stamps than positions', { stamps: 12, template: { max: 3 } }, 'sss'],
  ['no template', { stamps: 3, template: undefined }, ''],
])('draws the positions: %s', (_, card, expected) => {
  expect(drawn(card)).toBe(expected);
});

it('takes the card’s own pictures', () => {
  const images = { stamp: { source: 'bowl' }, rewardPending: { source: 'wrapped' } };
  const opened = { ...images, rewardRedeemed: { source: 'opened' } };
  // Three stamps on four positions give a plain stamp first, a reached reward third and one still
  // ahead fourth.
  const [stamp, , reached, pending] = stampCells({
    stamps: 3,
    template: { max: 4 },
    stampSlots: [{}, {}, REWARD, REWARD],
  }).cells;
  expect([stamp, reached, pending].map((cell) => cellPicture(cell, opened))).toEqual([
    'bowl',
    'opened',
    'wrapped',
  ]);
  // `images` has no picture for reached rewards, so the stamp is held back once that picture is
  // needed.
  expect([false, true].map((isNeeded) => cellPicture(stamp, images, isNeeded))).toEqual([
    'bowl',
    undefined,
  ]);
  expect(cellPicture(reached, undefined)).toBeUndefined();
});

it('puts cards that no longer collect apart', () => {
  const open = { enabled: true };
  // Each closed card fails for one reason alone: switched off, expired or completed.
  const closed = [{ enabled: false }, { ...open, expired: true }, { ...open, completed: true }];
  expect(sortCards([closed[0], open, ...closed.slice(1)])).toEqual({
    active: [open],
    expired: closed,
  });
});
