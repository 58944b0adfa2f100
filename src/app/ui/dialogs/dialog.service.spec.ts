/*
 * Checks how the dialog service opens, answers and closes alerts, questions, the loading overlay
 * and dialog routes. A real `MatDialog` opens an empty component, so the tests read the open
 * dialogs and their data instead of rendered text. Routing is a stub that writes to `steps`, the
 * same list that callbacks write to, so one comparison proves both what happened and in which
 * order. Time is faked, so closings and delayed answers arrive only when a test advances the
 * clock.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MATERIAL_ANIMATIONS } from '@angular/material/core';
import { MAT_DIALOG_DATA, MatDialog } from '@angular/material/dialog';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { RoutingService } from '../../platform/navigation/routing.service';
import { wait } from '../../util/time/wait';
import { DialogService } from './dialog.service';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class AnyDialog {
  readonly data = inject(MAT_DIALOG_DATA);
}

describe('DialogService', () => {
  let dialogs: DialogService;
  let kit: MatDialog;
  let steps: string[];
  let settle: () => void;

  // One component fills all three roles, so tests tell dialogs apart by their data. Without a
  // controller or a fetch function, `showAlert` would fall back to the browser's box.
  function register(service: DialogService): DialogService {
    service.setDialogController(kit);
    service.setAlertComponent(AnyDialog);
    service.setConfirmComponent(AnyDialog);
    service.setSuperLoaderComponent(AnyDialog);
    return service;
  }

  beforeEach(() => {
    vi.useFakeTimers();
    steps = [];
    let profile = {};
    // The executor runs at once, so `settle` is already set when a test starts; the history counts
    // as unsettled until it is called.
    const settled = new Promise<void>((resolve) => (settle = resolve));
    const routing = {
      // Keeps what the opener passed, because `submitAuxDialog` reads its callback and `autoClose`
      // back through `getAuxProfile`.
      navigateModal: (_: string, input: object, extras: object) => (profile = { input, extras }),
      getAuxProfile: () => profile,
      navigateCloseAllModal: () => steps.push('closed'),
      historySettled: () => settled,
      goLogin: () => steps.push('sign-in'),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: RoutingService, useValue: routing },
        { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } },
      ],
    });
    kit = TestBed.inject(MatDialog);
    dialogs = register(TestBed.inject(DialogService));
  });
  // The open overlay is held in a static field that outlives the test bed, so one left on would
  // keep the next test from opening its own.
  afterEach(() => {
    dialogs.closeAll();
  });

  // Each row is error, title, message. No translations are loaded, so keys come back as they are.
  // Status 500 becomes the title "500", while 406 leaves it empty and shows only the text.
  it.each([
    [{ status: 0, error: new ProgressEvent('error') }, '', 'global.network-error'],
    [{ status: 200, error: { text: '{"da' } }, '', 'global.network-error'],
    [new Error('timeout error'), '', 'global.network-error'],
    [{ status: 406, error: 'Sold out' }, '', 'Sold out'],
    [{ status: 500, error: { message: 'Broken', summary: 'Oops' } }, '500', 'Broken'],
    [{ status: 400, error: { summary: 'Oops' } }, '400', 'Oops'],
    [{ status: 401, error: 'Who?' }, 'global.auth-error', 'global.auth-error-msg'],
  ])('puts an alert in place of the overlay for %o', async (error, title, message) => {
    dialogs.superloading(true);
    dialogs.showError(error);
    await vi.advanceTimersByTimeAsync(200);
    // The array must match in length too, so an overlay still open beside the alert would fail
    // here.
    expect(kit.openDialogs.map((open) => open.componentInstance.data)).toMatchObject([
      { title, message },
    ]);
  });

  it('opens sign-in after a 401 only when signing out is done, however the alert was closed', async () => {
    DialogService.logoutHandler = async () => {
      await wait(800);
      steps.push('home');
      return true;
    };
    dialogs.showError({ status: 401 });
    // Closes the alert without a result, which counts as "bg"; signing out starts all the same.
    // The 2,000 ms then cover the handler's 800.
    kit.closeAll();
    await vi.advanceTimersByTimeAsync(2_000);
    expect(steps).toEqual(['home', 'sign-in']);
  });

  it.each([
    ['cancel', 'cancel'],
    [undefined, 'bg'],
  ])('answers an alert closed with %s as "%s"', async (result, answer) => {
    dialogs.showAlert('', 'Hello', (heard) => steps.push(heard))?.close(result);
    await vi.advanceTimersByTimeAsync(200);
    expect(steps).toEqual([answer]);
  });

  // Both calls run before any answer, so the second joins the open dialog and "Stay?" is never
  // shown.
  it('asks one question at a time and gives both callers its answer', async () => {
    const answers = ['Leave?', 'Stay?'].map((text) =>
      firstValueFrom(dialogs.showConfirm('', text)),
    );
    expect(kit.openDialogs).toHaveLength(1);
    kit.openDialogs[0].close('confirm');
    await vi.advanceTimersByTimeAsync(200);
    expect(await Promise.all(answers)).toEqual(['confirm', 'confirm']);
    expect(dialogs.isConfirmDialogOpen).toBe(false);
  });

  it('holds one overlay for all instances, and opens it again after others have closed it', async () => {
    // The root injector would return the same instance, so a second one is built by hand to show
    // that the overlay is shared class-wide.
    const other = register(TestBed.runInInjectionContext(() => new DialogService()));
    dialogs.superloading(true);
    // Bypasses `superloading(false)`, so only the overlay's own `afterClosed` can free the place
    // for the next "on".
    kit.closeAll();
    await vi.advanceTimersByTimeAsync(200);
    dialogs.superloading(true);
    other.superloading(true);
    expect(kit.openDialogs).toHaveLength(1);
    other.superloading(false);
    await vi.advanceTimersByTimeAsync(200);
    expect(kit.openDialogs).toHaveLength(0);
  });

  describe('while the code of the dialogs is on its way', () => {
    let arrive: () => void;
    let fail: (error: Error) => void;

    beforeEach(() => {
      // Deliberately not registered: with only a fetch function, dialogs wait as late handles
      // until `arrive` or `fail` is called.
      dialogs = TestBed.runInInjectionContext(() => new DialogService());
      const code = new Promise<void>((resolve, reject) => ([arrive, fail] = [resolve, reject]));
      dialogs.registerLater(() => code.then(() => void register(dialogs)));
    });

    it('opens the alert when the code has come, and no overlay that has ended', async () => {
      dialogs.superloading(true);
      dialogs.showAlert('', 'Hello', (heard) => steps.push(heard));
      // Ends the overlay while it is still waiting, so only the alert may open once the code
      // arrives.
      dialogs.superloading(false);
      arrive();
      await vi.advanceTimersByTimeAsync(0);
      expect(kit.openDialogs.map((open) => open.componentInstance.data)).toMatchObject([
        { message: 'Hello' },
      ]);
      kit.openDialogs[0].close('cancel');
      await vi.advanceTimersByTimeAsync(200);
      expect(steps).toEqual(['cancel']);
    });

    it('can end an overlay that was switched on again by whoever heard of its end', async () => {
      dialogs.superloading(true);
      // The first "off" triggers this new "on", and the second must end it. That works only
      // because the service clears its field before closing; clearing it afterwards would lose the
      // new handle.
      dialogs.superLoader?.afterClosed().subscribe(() => dialogs.superloading(true));
      dialogs.superloading(false);
      dialogs.superloading(false);
      arrive();
      await vi.advanceTimersByTimeAsync(0);
      expect(kit.openDialogs).toHaveLength(0);
    });

    it("takes the browser's own box when the code cannot be had", async () => {
      const box = vi.spyOn(window, 'alert').mockReturnValue();
      dialogs.showAlert('', 'Hello', (heard) => steps.push(heard));
      fail(new Error('No connection'));
      await vi.advanceTimersByTimeAsync(0);
      expect(box).toHaveBeenCalledWith('Hello');
      // The browser's alert has a single button, so the fallback answers "confirm".
      expect(steps).toEqual(['confirm']);
      vi.spyOn(window, 'confirm').mockReturnValue(true);
      expect(await firstValueFrom(dialogs.showConfirm('', 'Sure?'))).toBe('confirm');
    });
  });

  it('tells the guest when the code of a single dialog cannot be had, and answers nothing', async () => {
    const answered = vi.fn();
    const fetchDialog = () => Promise.reject(new TypeError('Importing a module script failed.'));
    dialogs.openFetched(fetchDialog).afterClosed().subscribe(answered);
    await vi.advanceTimersByTimeAsync(0);
    expect(kit.openDialogs.map((open) => open.componentInstance.data)).toMatchObject([
      { message: 'global.network-error' },
    ]);
    expect(answered).toHaveBeenCalledExactlyOnceWith(undefined);
  });

  it("gives a dialog route's answer to its opener when the history has settled", async () => {
    dialogs.openAux<string>('order/dialog/item', {}, {}, (answer) => steps.push(answer));
    dialogs.submitAuxDialog('add');
    // Long enough for the answer's delay to pass, so from here only the unsettled history holds
    // "add" back.
    await vi.advanceTimersByTimeAsync(300);
    expect(steps).toEqual(['closed']);
    settle();
    await vi.advanceTimersByTimeAsync(0);
    expect(steps).toEqual(['closed', 'add']);
  });

  it('leaves a dialog with `autoClose: false` open until it insists', () => {
    dialogs.openAux<string>('order/dialog/item', {}, { autoClose: false }, (answer) =>
      steps.push(answer),
    );
    dialogs.submitAuxDialog('one');
    dialogs.submitAuxDialog('two');
    // Forced, so it closes the route first and answers later. The clock is not advanced, which is
    // why "three" is missing from the expected steps.
    dialogs.submitAuxDialog('three', true);
    expect(steps).toEqual(['one', 'two', 'closed']);
  });
});
