/*
 * Exercises the order flow together with the time selection on a bistro test setup, judging both
 * by the dialog routes they open and the state they leave in the order. The first cases settle
 * mode and store as the menu opens and then check which selector follows. Later ones cover the
 * questions for table and seats, and the time selection with its question about lines that would
 * be lost. A case prepares the context, calls the flow, may feed an answer back through the opened
 * dialog, and compares the result.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { openBistro, type BistroOptions } from '@test/records/bistro';
import { Subject } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { OrderFlowManager } from './order-flow-manager';
import { TimeSelection } from './time-selection';

/**
 * Brand, settings and mode go in as options because the bistro is opened before the flow is
 * injected. `routes()` maps the opened dialogs anew at each call, so it also shows those that were
 * opened later.
 */
function openFlow(options?: BistroOptions) {
  const bistro = openBistro(options);
  return {
    ...bistro,
    flow: TestBed.inject(OrderFlowManager),
    routes: () => bistro.opened.map(({ route }) => route),
  };
}

describe('when the menu page opens', () => {
  // In the third row catering drops out of the brand's modes, which leaves takeaway, the order's
  // own mode, so the mode is confirmed. In the fourth, delivery drops out of the store's modes
  // likewise. In the last, dinein is the sole mode but not the order's, so the mode stays open.
  it.each([
    {
      asked: 'beforeMenu',
      storeKnown: false,
      modes: ['takeaway', 'dinein'],
      confirmed: [true, true],
    },
    {
      asked: 'onItemClick',
      storeKnown: false,
      modes: ['takeaway', 'delivery'],
      confirmed: [false, false],
    },
    {
      asked: 'onItemClick',
      storeKnown: false,
      modes: ['takeaway', 'catering'],
      confirmed: [true, false],
    },
    {
      asked: 'onCheckOut',
      storeKnown: true,
      modes: ['takeaway', 'delivery'],
      confirmed: [true, true],
    },
    { asked: 'onCheckOut', storeKnown: true, modes: ['dinein'], confirmed: [false, true] },
  ])('settles mode and store: %j', ({ asked, storeKnown, modes, confirmed }) => {
    const { flow } = openFlow({
      brand: { orderModeSelection: asked, modes },
      context: { store: { id: 5, modes } },
    });
    flow.process(false, storeKnown, 1);
    expect([flow.isModeConfirmed(), flow.isStoreConfirmed()]).toEqual(confirmed);
  });

  // A brand in the address leaves the store open to change, so the brand's directory appears;
  // without one the store is fixed and its own popup does. Catering goes to the directory even
  // from a fixed store.
  it.each<[number | null, BistroOptions, string[]]>([
    [1, {}, ['directory/brand/1']],
    [null, {}, ['popup/store/5']],
    [null, { mode: 'catering' }, ['directory/brand/1']],
    [null, { settings: { disableModeSelection: true } }, []],
  ])('with brand %s in the address and %j, the selector is %j', (brandId, options, expected) => {
    const { flow, routes } = openFlow(options);
    flow.process(true, true, brandId);
    flow.smartShowModeSelector();
    expect(routes()).toEqual(expected);
  });
});

it('leads to the stalls of a food court whose record has not come', () => {
  const { flow, context, routes } = openFlow();
  context.courtId = 3;
  flow.showCourtModeStoreSelector();
  expect(routes()).toEqual(['directory/court/3']);
});

// A byod order without a table ends in an error, as nothing here lets the guest enter one. With
// table 12 it still lacks seats, until they are set, even to 0.
it.each([
  ['takeaway', {}, false, []],
  ['dinein', {}, false, []],
  [
    'dinein',
    { pos: { requireSpot: true, inputSpot: true } },
    true,
    ['order/dialog/input-table-no'],
  ],
  ['byod', {}, true, ['error']],
  ['byod', { spot: '12' }, true, ['order/dialog/input-seats']],
  ['byod', { spot: '12', seats: 0 }, false, []],
])('a %s order with %j lacks table or seats: %s', (mode, session, lacks, shown) => {
  const { flow, context, routes, alert } = openFlow({
    mode,
    settings: { menu: { inputSeats: true } },
  });
  Object.assign(context, session);
  expect(flow.isOrderContextSeatsNotConfirmed()).toBe(lacks);
  // Errors have no route, so each alert is turned into the word "error" and compared in the same
  // list.
  expect([...routes(), ...alert.mock.calls.map(() => 'error')]).toEqual(shown);
});

it('asks for the seats once the entered table stands in the address', async () => {
  const { flow, context, orders, answer, routes, opened } = openFlow({
    mode: 'byod',
    settings: { menu: { inputSeats: true } },
    routes: [{ path: '**', children: [] }],
  });
  TestBed.inject(ConfigService).setSessionId('s1');
  flow.openInputTableDialog();
  answer({ spot: '12' });
  expect([context.spot, orders.order?.spot]).toEqual(['12', '12']);
  expect(routes()).toEqual(['order/dialog/input-table-no']);

  // The seats dialog waits for the router to finish, so it cannot be expected right after the
  // answer. The address is checked afterwards to show that the table survived the opening of that
  // dialog.
  await vi.waitFor(() => expect(routes()).toContain('order/dialog/input-seats'));
  expect(TestBed.inject(Router).url).toBe('/order/store/5/mode/byod?spot=12');
  expect(opened.at(-1)?.input).toMatchObject({ spot: '12', session: 's1' });
});

describe('the time selection', () => {
  it('opens once, and again after a cancel or after it was left through history', async () => {
    const { flow, opened, answer } = openFlow({ routes: [{ path: '**', children: [] }] });
    flow.showTimeSelection();
    flow.showTimeSelection();
    expect(opened).toHaveLength(1);

    answer({ cancelled: true });
    flow.showTimeSelection();
    // No answer arrives here; the end of this navigation alone frees the selection for a third
    // opening.
    await TestBed.inject(Router).navigateByUrl('/menu');
    flow.showTimeSelection();
    expect(opened).toHaveLength(3);
  });

  it.each([
    ['yes', ['1 noodles', '1 tart'], 1],
    ['no', ['1 noodles', '1 rice', '1 tart'], 0],
  ])('asks about lines that cannot be had then: "%s" leaves %j', async (action, lines, answers) => {
    // Rice ends one day from now and the chosen time is two days from now, so rice is the line
    // that cannot be had.
    const tomorrow = Date.now() + 86_400_000;
    const { flow, add, answer, summary } = openFlow({ items: { rice: { end: tomorrow } } });
    ['noodles', 'rice', 'tart'].forEach((id) => add(id));
    TestBed.inject(DirectoryContext).tempState.mode = 'takeaway';
    // The subject holds the confirm dialog open until the test answers, so the progress flag can
    // be checked in between.
    const reply = new Subject<object>();
    const controller = TestBed.inject(MatDialog);
    const open = vi.fn(() => ({ afterClosed: () => reply }));
    TestBed.inject(DialogService).setDialogController(Object.assign(controller, { open }));
    const onAnswer = vi.fn();

    flow.showTimeSelection(async () => class ConfirmDialog {}, onAnswer);
    answer({ userSelectTime: tomorrow + 86_400_000 });
    await vi.waitFor(() => expect(open).toHaveBeenCalledOnce());
    expect(TestBed.inject(TimeSelection).inProgress).toBe(true);

    reply.next({ action });
    reply.complete();
    expect(summary()).toEqual(lines);
    expect(onAnswer).toHaveBeenCalledTimes(answers);
    expect(TestBed.inject(TimeSelection).inProgress).toBe(false);
  });
});
