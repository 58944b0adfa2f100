/*
 * Runs GreenTicks through a table of starting states, then flips the cutlery tick once and
 * compares again. Each expected triple has the order that stateOf returns.
 */
import { GreenTicks } from './green-ticks';

const stateOf = (ticks: GreenTicks) => [
  ticks.checkNoCutlery,
  ticks.checkJoin,
  ticks.disableJoinEcolune(),
];

describe('the ticks of the green programme', () => {
  it.each([
    // cutlery, joined, memberJoined → no cutlery, join, disabled; then with the first tick turned
    [true, false, false, [false, false, true], [true, true, false]],
    [false, false, false, [true, true, false], [false, false, true]],
    [false, true, false, [true, true, false], [false, false, true]],
    [true, true, true, [false, true, true], [true, true, true]],
  ])(
    'with cutlery %s, the order joined %s, the member joined %s',
    (cutlery, joined, memberJoined, before, after) => {
      const ticks = new GreenTicks({ cutlery, joined }, memberJoined);
      expect(stateOf(ticks)).toEqual(before);
      // In the last row the member has joined already, so the join tick stays true while the
      // cutlery tick goes from false to true.
      ticks.noCutleryChanged({ checked: !ticks.checkNoCutlery });
      expect(stateOf(ticks)).toEqual(after);
      expect(ticks.choice).toEqual({ noCutlery: after[0], join: after[1] });
    },
  );
});
