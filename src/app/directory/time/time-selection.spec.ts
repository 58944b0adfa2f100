/*
 * Checks which day and time the page offers and when it lets the guest go on. Each test starts
 * with open, which fixes the clock, fills the store and both contexts, puts spies on the routing
 * and dialog services, and only then renders, so that the component finds everything in place. The
 * tests judge the fields, the next button and the calls that reached the spies.
 */
import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { settle, setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { DirectoryState } from '../../core/context/directory/directory-state';
import { MainContext } from '../../core/context/main-context';
import { OrderContext } from '../../core/context/order/order-context';
import { Data } from '../../model/data';
import { Store } from '../../model/store/store';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { TimeSelectionPageComponent } from './time-selection-page.component';

interface Visit {
  /** How the store differs from the seeded one. */
  store?: Partial<Store> & { slotQuota?: number };
  selection?: DirectoryState;
  input?: object;
}

/** The open page at store 6, on a Monday at 13:00. */
async function open({ store: changes, selection, input }: Visit) {
  // The offset pins the instant, whatever zone the tests run in.
  vi.setSystemTime('2026-01-05T13:00+08:00');
  const { backend, provider } = overStandIn();
  setUpApp({ settings: { advanceTakeawayDays: 3 }, providers: [provider] });
  const seeded = Object.assign(backend.world.store(6)!, changes);
  // The spread makes a new object, so the seeded record keeps its own menu and only the store
  // given to the page has one without periods.
  const store = Data.toData(Store, { ...seeded, menu: { periods: [] } });
  const mode = selection?.mode ?? 'takeaway';
  TestBed.inject(MainContext).store = store;
  Object.assign(TestBed.inject(OrderContext), { storeId: 6, mode, store });
  // The selection is spread last and wins over the defaults: with only a mode given, store 6 and
  // asap stay.
  TestBed.inject(DirectoryContext).state = { storeId: 6, mode, asap: true, ...selection };
  const aux = { showCloseButton: false, disallowAsap: true, ...input };
  vi.spyOn(TestBed.inject(RoutingService), 'getAuxInput').mockReturnValue(aux);
  const dialogs = TestBed.inject(DialogService);
  const alert = vi.spyOn(dialogs, 'showAlert').mockReturnValue(undefined);
  const answer = vi.spyOn(dialogs, 'submitAuxDialog').mockReturnValue();

  const page = render(TimeSelectionPageComponent);
  await vi.waitFor(() => expect(page.all('.spinner')).toHaveLength(0));
  await settle();
  // The values and the button are read once, so a test that acts on the page later must query it
  // again.
  const fields = page.all<HTMLInputElement>('input').map(({ value }) => value);
  const [next] = page.all<HTMLButtonElement>('.next');
  return { page, fields, canContinue: !next.disabled, alert, answer };
}

it('has one time in a mode that takes no order ahead', async () => {
  const { fields, canContinue } = await open({ selection: { mode: 'dinein' } });
  // The fixed day, written day first, and a time twenty minutes after the fixed 13:00.
  expect(fields).toEqual(['05/01/26 (Today)', '13:20']);
  expect(canContinue).toBe(true);
});

it.each(['takeaway', 'dinein'] as const)(
  'says so where a closed store has no day for %s',
  async (mode) => {
    const { alert, canContinue, page, answer } = await open({
      store: { closed: true },
      selection: { mode },
      input: { forceSetDefault: true, showCloseButton: true },
    });
    expect(alert).toHaveBeenCalledOnce();
    expect(canContinue).toBe(false);
    // The button is there because input overrides the default showCloseButton of false. Closing
    // has to tell the opener why no time was chosen.
    page.all<HTMLButtonElement>('[aria-label="Close"]')[0].click();
    expect(answer).toHaveBeenCalledExactlyOnceWith({ error: 'timeSlotUnavailable' });
  },
);

it('cannot go on while every time of the day is full', async () => {
  // A quota of 0 has to count as full, not as no quota.
  const { canContinue } = await open({
    store: { features: ['pickup-quota'], slotQuota: 0 },
  });
  expect(canContinue).toBe(false);
});
