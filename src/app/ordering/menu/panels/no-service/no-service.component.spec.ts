/*
 * Checks the no-service panel by its visible texts, the routes its buttons open and the events it
 * emits. `openBistro` prepares the surroundings and must run before `showPanel`, which renders the
 * panel and listens for reloads. The reload tests run on fake timers, so that whole countdowns
 * pass at once.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { NoServiceComponent } from './no-service.component';

/**
 * The spy is attached after rendering. No reload is missed, because the first one is emitted by a
 * timer tick and not during rendering.
 */
function showPanel(inputs: Partial<NoServiceComponent>) {
  const panel = render(NoServiceComponent, inputs);
  const reload = vi.fn();
  panel.component.reload.subscribe(reload);
  return { ...panel, reload };
}

// The same code can offer different ways out: `closed` leads to other stores from `takeaway` but
// not from `web`. `constructor` is the name of a member that plain objects inherit, so the empty
// result shows that the layout lookup does not mistake it for a code.
it.each([
  ['modeNotSupported', 'takeaway', ['Takeaway is not offered here', 'Change how to dine']],
  ['modeSuspended', 'web', ['Online order is paused for now']],
  ['modeUnavailable', 'web', ['Online order is not available at this time', 'Change how to dine']],
  ['closed', 'takeaway', ['We are not taking orders right now', 'Choose another store']],
  ['closed', 'web', ['We are not taking orders right now']],
  ['openinghours', 'takeaway', ['We are closed right now', 'Choose another time']],
  ['openinghours', 'byod', ['We are closed right now']],
  ['needLogin', 'takeaway', ['Please sign in', 'Sign in']],
  ['menuPeriod', 'takeaway', []],
  ['constructor', 'takeaway', []],
])('explains %s in mode %s', (errorType, mode, texts) => {
  openBistro({ mode, settings: { advanceTakeawayDays: 3 } });
  expect(showPanel({ errorType }).texts('h1, button')).toEqual(texts);
});

it("leads to the food court's stores, but to none from a store's own home page", () => {
  const { joinCourt, opened } = openBistro();
  joinCourt();
  const panel = showPanel({ errorType: 'closed' });
  panel.tap('Choose another store');
  expect(opened[0].route).toBe('directory/court/3');
  // No input changes here. The button disappears because `canShowSelectStoreButton` reads the
  // context anew with each rendering.
  TestBed.inject(DirectoryContext).fromStoreHome = true;
  expect(panel.texts('button')).toEqual([]);
});

it('leads from a mode that is not served to the others', () => {
  const { opened } = openBistro();
  showPanel({ errorType: 'modeNotSupported' }).tap('Change how to dine');
  expect(opened[0].route).toBe('popup/store/5');
});

it('asks for a time when told to, and turns to "closed" when none is free', () => {
  const { opened, answer } = openBistro();
  const panel = showPanel({
    errorType: 'promptTimeSelection',
    param: { promptTimeSelection: true, resetTime: true },
  });
  // The selection opens during the first rendering, but its answer comes later through `answer`,
  // so subscribing now is early enough.
  const timeSelected = vi.fn();
  panel.component.timeSelected.subscribe(timeSelected);
  expect(opened).toMatchObject([
    {
      input: {
        forceSetDefault: true,
        disallowAsap: true,
        showCloseButton: false,
        resetSelection: true,
      },
    },
  ]);

  answer({ error: 'timeSlotUnavailable' });
  expect(timeSelected).toHaveBeenCalledWith({ error: 'timeSlotUnavailable' });
  expect(panel.texts('h1')).toEqual(['We are not taking orders right now']);
});

describe('a menu that failed to load', () => {
  function fail(settings = {}) {
    openBistro({ settings });
    // The first input change starts the countdown, so the timers have to be faked before the panel
    // is rendered.
    vi.useFakeTimers();
    return showPanel({ errorType: 'menu', param: { additionalMessage: 'No signal' } });
  }

  it.each([
    [{}, 10],
    [{ menuReloadInSeconds: 5 }, 5],
  ])('is reloaded three times, then by the button (%j)', (settings, seconds) => {
    const panel = fail(settings);
    expect(panel.texts('p, button')).toEqual(['No signal', `Trying again in ${seconds} s.`]);
    // With 10 seconds this stops at 29,999 ms: the reloads at 10 s and 20 s have happened, and the
    // third is due in the next millisecond.
    vi.advanceTimersByTime(3 * seconds * 1000 - 1);
    expect(panel.reload).toHaveBeenCalledTimes(2);
    vi.advanceTimersByTime(1);
    // The third reload ends the series and brings up the button. The tap makes the fourth call,
    // and the minute after it adds none, since a tap starts no new countdown.
    panel.tap('Try again');
    vi.advanceTimersByTime(60_000);
    expect(panel.reload).toHaveBeenCalledTimes(4);

    // The earlier series has ended, so coming back to `menu` starts a new one with its count at
    // zero: 4 + 3 = 7 calls.
    panel.set({ errorType: 'closed' });
    panel.set({ errorType: 'menu' });
    vi.advanceTimersByTime(60_000);
    expect(panel.reload).toHaveBeenCalledTimes(7);
  });

  it.each([
    [{ errorType: 'ok' }, 0],
    [{ errorType: 'closed' }, 3],
    [{ loadingMenuReload: true }, 3],
  ])('after %j is reloaded %i times', (change, reloads) => {
    const panel = fail();
    // Half of the 10-second countdown has passed, so no reload has been emitted yet. `ok` stops
    // the timer for good, while `closed` and `loadingMenuReload` change what is shown and let the
    // series run to its three reloads.
    vi.advanceTimersByTime(5_000);
    panel.set(change);
    expect(panel.texts('h1')).not.toContain('The menu is not ready yet');
    vi.advanceTimersByTime(60_000);
    expect(panel.reload).toHaveBeenCalledTimes(reloads);
  });
});
