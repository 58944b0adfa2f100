/*
 * Tests the agreement service and component together, from picking the valid agreements to the
 * marks that acceptance leaves in browser storage. The service is first tried alone, then through
 * a real plain dialog, and last the component is created without a dialog, with its answer
 * intercepted. The tests share small helpers that build agreements, start the app and press
 * buttons in the document.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { settle, setUpApp } from '@test/pages/app';
import { Data } from '../../model/data';
import { Agreement } from '../../model/member/agreement';
import type { OrderMode } from '../../model/order/order-mode';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { AgreementComponent } from './agreement.component';
import { AgreementService } from './agreement.service';

/**
 * Valid for "pay" on every channel and in every mode unless `members` says otherwise; they are
 * spread last, so they win.
 */
const agreement = (id: number, members: object = {}) =>
  Data.toData(Agreement, {
    id,
    enabled: true,
    trigger: ['pay'],
    title: `Terms ${id}`,
    mime: 'text/html',
    ...members,
  });

function start(agreements: Agreement[] = []): AgreementService {
  setUpApp({ context: { agreements } });
  return TestBed.inject(AgreementService);
}

/**
 * Searches the whole document, because a dialog is drawn in an overlay outside any fixture.
 */
const find = (selector: string) => document.querySelector<HTMLElement>(selector);

/**
 * A selector that matches nothing is passed over silently, so a missing button shows up only in
 * the expectations that follow.
 */
async function press(selector: string): Promise<void> {
  find(selector)?.click();
  TestBed.tick();
  await settle();
}

// The settings object outlives each test; left at "1", it would give later dialogs of brand 1 the
// single button.
afterEach(() => {
  BUILD_SETTINGS.singleButtonAgreementBrandId = '';
});

describe('AgreementService', () => {
  // Agreements 5, 6 and 7 fail on enabled, trigger and channel in every row. Agreement 4 is
  // limited to delivery: an empty mode skips that check and keeps it, "takeaway" drops it.
  it.each<[string | undefined, OrderMode, number[]]>([
    [undefined, '', [1, 2, 3, 4]],
    ['active', '', [1, 4]],
    ['active', 'takeaway', [1]],
    ['active', 'delivery', [1, 4]],
    ['passive', '', [2]],
    ['passiveTick', '', [3]],
  ])('selects the kind %s in the mode "%s"', (kind, mode, ids) => {
    const service = start([
      agreement(1, { channels: ['mobile'] }),
      agreement(2, { passive: true }),
      agreement(3, { passive: true, activeAccept: true }),
      agreement(4, { modes: ['delivery'] }),
      agreement(5, { enabled: false }),
      agreement(6, { trigger: ['register'] }),
      agreement(7, { channels: ['app'] }),
    ]);
    expect(service.agreementSorting('pay', kind, mode).map(({ id }) => id)).toEqual(ids);
  });

  // Marks are compared as whole list entries, so "12-pay" does not count for "2-pay". The second
  // row is a bare string that contains "2-pay"; it must be read as an empty list, or a substring
  // match would accept it.
  it.each([
    ['["12-pay","12-miniapp"]', false],
    ['"2-pay 2-miniapp"', false],
    ['["2-register"]', false],
    ['["2-pay","2-miniapp"]', true],
  ])('with the marks %s counts agreement 2 as accepted: %s', (marks, accepted) => {
    const service = start();
    const list = [agreement(2, { frequency: 'session' })];
    sessionStorage.setItem('1-agreement', marks);

    expect(service.sessionSorting(list, 'pay').length > 0).toBe(accepted);
    // The accepted agreement is also removed from the very list that was passed in.
    expect(list.length === 0).toBe(accepted);
  });

  it('takes an empty list as accepted, and lets no caller’s data switch the acceptance off', () => {
    const service = start();
    const open = vi.spyOn(TestBed.inject(RoutingService), 'navigateModal').mockReturnValue();
    const accepted = vi.fn();
    service.showListofAgreements('pay', [], accepted);
    expect(accepted).toHaveBeenCalledOnce();

    // The service spreads `data` before its own fields, so only `showMarketingOpt` gets through.
    const data = { needAccept: false, trigger: 'other', showMarketingOpt: true };
    service.showListofAgreements('pay', [agreement(1)], accepted, null, { data });
    expect(open).toHaveBeenCalledExactlyOnceWith(
      'directory/agreement',
      expect.objectContaining({ needAccept: true, trigger: 'pay', showMarketingOpt: true }),
      { autoClose: true },
    );
  });
});

describe('agreements in a plain dialog', () => {
  async function open(list: Agreement[]) {
    const service = start();
    const [dialogs, matDialog] = [TestBed.inject(DialogService), TestBed.inject(MatDialog)];
    // Opening goes through the real MatDialog, so its `openDialogs` can be watched.
    dialogs.setDialogController(matDialog);
    const routing = TestBed.inject(RoutingService);
    const closings = [
      vi.spyOn(routing, 'navigateCloseModal'),
      vi.spyOn(routing, 'navigateCloseAllModal'),
    ];
    const accepted = vi.fn();
    service.showListofAgreementsWithComponent(dialogs, 'pay', list, {}, accepted);
    // The dialog's component is imported lazily, so it is not open yet when the service call
    // returns.
    await vi.waitFor(() => expect(matDialog.openDialogs).toHaveLength(1));
    TestBed.tick();

    /** Whether it was accepted. Fails when the dialog stays, or takes a dialog route along. */
    return async () => {
      await vi.waitFor(() => expect(matDialog.openDialogs).toEqual([]));
      for (const closing of closings) expect(closing).not.toHaveBeenCalled();
      // The callback runs only after the dialog's history layer is removed; reading the mock
      // earlier could miss an acceptance.
      await routing.historySettled();
      await settle();
      return accepted.mock.calls.length > 0;
    };
  }

  it('steps forth and back, and marks a session agreement once', async () => {
    const outcome = await open([
      agreement(1, { frequency: 'session', mime: 'application/pdf', url: '/terms.pdf' }),
      agreement(2, { frequency: 'once', body: 'Second' }),
    ]);
    expect(find('iframe')?.getAttribute('src')).toBe('/terms.pdf#toolbar=0');
    await press('.primary');
    expect([find('.body')?.textContent, find('iframe')]).toEqual(['Second', null]);
    await press('[aria-label=Back]');
    expect(find('app-agreement h2')?.textContent).toBe('Terms 1');
    // Agreement 1 is accepted a second time after the step back; the marks pass through a Set, so
    // "1-pay" is still stored once.
    await press('.primary');
    await press('.primary');

    expect(await outcome()).toBe(true);
    expect(sessionStorage.getItem('1-agreement')).toBe('["1-pay"]');
    // Accepting one by one records session agreements only, so agreement 2 with "once" leaves no
    // mark on the device.
    expect(localStorage.getItem('1-agreement')).toBeNull();
  });

  it('takes the whole list with the single button', async () => {
    BUILD_SETTINGS.singleButtonAgreementBrandId = '1';
    const outcome = await open([agreement(1, { frequency: 'once' }), agreement(2)]);
    // An older mark, there to show that the single button replaces the stored list instead of
    // adding to it.
    localStorage.setItem('1-agreement', '["9-pay"]');
    await press('.primary');

    expect(await outcome()).toBe(true);
    expect(localStorage.getItem('1-agreement')).toBe('["1-pay"]');
  });

  // Both buttons close the dialog without a result, and the callback needs the action "accept".
  it.each(['Back', 'Close'])('ends without acceptance by "%s"', async (button) => {
    const outcome = await open([agreement(1)]);
    await press(`[aria-label=${button}]`);
    expect(await outcome()).toBe(false);
  });
});

describe('AgreementComponent', () => {
  function show(input: object = {}) {
    start();
    const fixture = TestBed.createComponent(AgreementComponent);
    fixture.componentInstance.navParams.input = { ...input };
    fixture.detectChanges();
    const bind = (name: string, value: unknown) => {
      fixture.componentRef.setInput(name, value);
      fixture.detectChanges();
    };
    // The intercepted answer closes nothing, so the component stays on the page and can be pressed
    // again.
    return {
      bind,
      answer: vi.spyOn(TestBed.inject(DialogService), 'submitAuxDialog').mockReturnValue(),
    };
  }

  it('answers once, with the marketing choice', async () => {
    const { answer } = show({ list: [agreement(1)], needAccept: true, showMarketingOpt: true });
    expect(find('label')?.textContent).toContain('Demo');
    await press('#marketing');
    await press('.primary');
    // The first press has already set `leaving`, which makes this one do nothing.
    await press('.primary');
    expect(answer).toHaveBeenCalledExactlyOnceWith({ action: 'accept', marketing: true }, true);
  });

  it('steps back only when the count of back presses changes', async () => {
    const { bind, answer } = show({ list: [1, 2, 3].map((id) => agreement(id)), needAccept: true });
    await press('.primary');
    await press('.primary');
    bind('backs', 1);
    // Triggers another change round while `backs` is still 1. The index went 0, 1, 2 by accepting
    // and back to 1, so "Terms 2" must stay.
    bind('close', false);
    expect(find('h2')?.textContent).toBe('Terms 2');
    bind('close', true);
    expect(answer).toHaveBeenCalledExactlyOnceWith({ action: 'close' });
    // Closing also returns to the first agreement, since a dialog that stays open must accept the
    // one it shows.
    expect(find('h2')?.textContent).toBe('Terms 1');
  });

  // The component starts without any input, so the record has to be set up again when `tncData`
  // changes.
  it('shows a record that arrives late, without anything that could run', () => {
    const { bind } = show();
    const link = '<a href="/more" target="_blank" style="color:red">More</a>';
    bind(
      'tncData',
      agreement(1, {
        title: '<em onclick="steal()">Terms</em>',
        body: `${link}<script>steal()</script>`,
      }),
    );
    // The script and the click handler are gone, while the link keeps its target and style. There
    // is no accept button, as nothing asked for acceptance.
    expect([find('h2')?.innerHTML, find('.body')?.innerHTML, find('.primary')]).toEqual([
      '<em>Terms</em>',
      link,
      null,
    ]);

    // No address is left of a script link, so "#toolbar=0" is not appended either and the frame's
    // source stays empty.
    bind('tncData', agreement(2, { mime: 'application/pdf', url: 'javascript:steal()' }));
    expect(find('iframe')?.getAttribute('src')).toBe('');
  });
});
