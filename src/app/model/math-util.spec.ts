/*
 * Runs the rounding methods of MathUtil over amounts with halves, negatives and binary noise.
 */
import { MathUtil } from './math-util';

it.each([
  ['round', 1.25, 1, 1.3],
  ['round', 1.005, 2, 1.01],
  ['round', -2.5, 0, -3],
  ['round', -0.001, 2, 0],
  ['round', 1250, -2, 1300],
  ['floor', 9.99, 1, 9.9],
  ['floor', 4.6 + 3.55 + 1.85, 0, 10],
  ['floor', -0.11, 1, -0.2],
  ['ceil', 9.91, 1, 10],
  ['ceil', 4.4 + 3.7 + 1.9, 0, 10],
  ['ceil', 1000.1 - 1000, 1, 0.1],
  ['roundToNearest5', 10.37, 1, 10.5],
  ['roundToNearest5', 10.12, 2, 10.1],
  ['roundToNearest5', 10.125, 2, 10.15],
  ['roundToNearest5', -12.5, 0, -15],
] as const)('%s of %d at %d places is %d', (name, amount, places, expected) => {
  // toBe tells -0 from 0: the row with -0.001 passes because shifting back goes through text,
  // where -0 becomes "0".
  expect(MathUtil[name](amount, places)).toBe(expected);
});
