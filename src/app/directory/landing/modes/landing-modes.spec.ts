/*
 * Two tables of cases run against plain functions, with no page set up: first which modes are
 * offered, then with which of them the page begins. The first table computes its modes while it is
 * being built and compares them as one joined string, so order and duplicates count as well as
 * content. The second hands each visit to firstMode and names the expected mode, followed by the
 * picked one where the page chose by itself.
 */
import type { OrderMode } from '../../../model/order/order-mode';
import { filterModes } from '../../../platform/navigation/targets/order-now';
import { cateringModes, courtModes, firstMode, type Visit } from './landing-modes';

const DIALOG: OrderMode[] = ['takeaway', 'delivery', 'dinein', 'web', 'byod'];
const PAGE: OrderMode[] = ['takeaway', 'delivery', 'web'];

describe('the tabs of the directory', () => {
  // The result keeps the order of the first argument, not that of the allowed list: DIALOG begins
  // with takeaway, yet dinein comes first here. 'queue' is in neither list and drops out.
  it.each([
    [filterModes(['dinein', 'delivery', 'takeaway', 'queue'], DIALOG), 'dinein delivery takeaway'],
    [filterModes(['dinein', 'delivery', 'takeaway', 'queue'], PAGE), 'delivery takeaway'],
    [filterModes(undefined, PAGE), ''],
    [
      courtModes([{ modes: ['dinein', 'takeaway'] }, { modes: ['delivery', 'takeaway', 'web'] }]),
      'dinein takeaway delivery',
    ],
    [cateringModes([]), 'takeaway delivery'],
    [cateringModes(['delivery']), 'delivery'],
  ])('%#: %s', (modes, expected) => {
    expect(modes.join(' ')).toBe(expected);
  });

  // 'byod' stands first on purpose: a fallback to modes[0] can then be told from a choice of
  // 'takeaway'.
  const modes: OrderMode[] = ['byod', 'takeaway'];
  it.each<[string, Visit, string | undefined, string?]>([
    ['the first one', { modes }, 'byod', 'byod'],
    ['the one of the link', { modes, asked: 'takeaway', preselected: 'byod' }, 'takeaway'],
    ['not the link’s, if it is not offered', { modes, asked: 'delivery' }, 'byod', 'byod'],
    ['the brand’s choice', { modes, asked: 'queue', preselected: 'takeaway' }, 'takeaway', 'byod'],
    ['even without a tab', { modes: PAGE, preselected: 'byod' }, 'byod', 'takeaway'],
    ['the link’s, where any will do', { modes, asked: 'web', takesAny: true }, 'web'],
    [
      'the confirmed one',
      { modes, action: 'changeLoc', saved: 'takeaway', isConfirmed: true, preselected: 'byod' },
      'takeaway',
    ],
    [
      'the brand’s choice over an unconfirmed one',
      { modes, action: 'changeLoc', saved: 'takeaway', preselected: 'web' },
      'web',
      'takeaway',
    ],
    [
      'the first one, if the saved one is gone',
      { modes, action: 'changeLoc', saved: 'delivery', isConfirmed: true },
      'byod',
      'byod',
    ],
    [
      'the first one of a catering order',
      { modes: cateringModes(), isCatering: true, asked: 'delivery' },
      'takeaway',
      'takeaway',
    ],
    ['none, without any', { modes: [] }, undefined],
  ])('begin with %s', (_case, visit, mode, picked) => {
    // toEqual treats a missing picked like an undefined one, so rows without a fourth entry also
    // fit answers that carry no picked at all.
    expect(firstMode(visit)).toEqual({ mode, picked });
  });
});
