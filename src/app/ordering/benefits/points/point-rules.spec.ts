/*
 * Checks the arithmetic of paying with points: how settings of member and programme merge into
 * rules, how a choice steps, what it is worth and how it is written. The functions are pure, so
 * the tables need no app.
 */
import {
  convertPointToAmount,
  pointRules,
  pointsDigitsInfo,
  stepDown,
  stepUp,
} from './point-rules';

describe('paying with points', () => {
  const hundreds = pointRules(
    { redeemPointFactor: 100, smallestPointsUnit: 100 },
    { pointToMoneyRatio: 10 },
  );

  // A member's 0 or -1 is not replaced by the programme's value: only null or undefined falls
  // through, and what is not positive becomes 1.
  it.each([
    ['nothing set', {}, {}, { step: 1, min: 1, unit: 1, ratio: 1 }],
    [
      "the member's values, but for the minimum",
      { redeemPointFactor: 50, redeemPointMin: 5, pointToMoneyRatio: 20 },
      {
        redeemPointFactor: 10,
        redeemPointMin: 500,
        pointToMoneyRatio: 10,
        smallestPointsUnit: 100,
      },
      { step: 50, min: 500, unit: 100, ratio: 20 },
    ],
    [
      'values that cannot divide',
      { redeemPointFactor: 0, pointToMoneyRatio: 0, smallestPointsUnit: -1 },
      { redeemPointFactor: 10, redeemPointMin: 0 },
      { step: 1, min: 1, unit: 1, ratio: 1 },
    ],
  ])('takes its rules from %s', (_, member, crm, rules) => {
    expect(pointRules(member, crm)).toEqual(rules);
  });

  // From 1234, down is 1134 rounded to 1100; up is 1334 rounded to 1300, then capped at 1200.
  it.each([
    [0, 0, 100],
    [500, 400, 600],
    [1150, 1000, 1200],
    [1234, 1100, 1200],
  ])('steps from %i down to %i and up to %i, where 1,200 is the most', (points, down, up) => {
    expect([stepDown(points, hundreds), stepUp(points, 1200, hundreds)]).toEqual([down, up]);
  });

  // 2500 raw points / 100 / 10 = 2.5, cut to the total when the order costs just 2.
  it.each([
    [80, 2.5],
    [2, 2],
  ])('values 25 points, on an order of %d, at %d', (total, amount) => {
    expect(convertPointToAmount(2500, total, hundreds)).toBe(amount);
  });

  it.each([
    [1, '1.0-0'],
    [100, '1.2-2'],
    [20, '1.2-2'],
    [1000, '1.3-3'],
  ])('writes the points of a unit of %i as %s', (smallestPointsUnit, format) => {
    expect(pointsDigitsInfo(pointRules({ smallestPointsUnit }))).toBe(format);
  });
});
