/*
 * Tests the dialogs through the service that opens them, from the call to the answer the opener
 * receives. `start` sets up the application and then builds a `LazyDialogService` in an injector
 * of its own, as a feature module would have. Dialogs are drawn in an overlay outside any fixture,
 * so the tests search the whole document and call `TestBed.tick()` first to have them rendered.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { type AppOptions, setUpApp } from '@test/pages/app';
import { words } from '@test/render';
import { firstValueFrom } from 'rxjs';
import { Data } from '../../model/data';
import { Ad } from '../../model/store/ad';
import { LAZY_MODULE_LOADERS } from '../../platform/container/lazy-load.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { ConfirmDialogComponent } from './confirm-dialog.component';
import { LazyDialogService } from './lazy-dialog.service';

/** The dialog service of one more feature module, with its code at hand. */
async function featureDialogs(): Promise<DialogService> {
  const providers = [{ provide: DialogService, useClass: LazyDialogService }];
  // Each call makes a separate service instance, while root services such as `MatDialog` are
  // shared through the parent injector.
  const injector = createEnvironmentInjector(providers, TestBed.inject(EnvironmentInjector));
  await injector.get(DialogService).prepare();
  return injector.get(DialogService);
}

function start(options?: AppOptions): Promise<DialogService> {
  setUpApp(options);
  return featureDialogs();
}

function buttons(): HTMLButtonElement[] {
  TestBed.tick();
  return Array.from(document.querySelectorAll('app-question button'));
}

describe('the confirm dialog', () => {
  it.each([
    [0, 'cancel', null],
    [1, 'confirm', 'OK'],
  ])('always has two buttons; button %d answers "%s", once', async (index, result, told) => {
    const callback = vi.fn();
    const dialogs = await start();
    // Comes after `start`, because the service's own `register` sets a different confirm
    // component.
    dialogs.setConfirmComponent(ConfirmDialogComponent);
    // `hideCancel` is passed on purpose: `ConfirmDialogComponent` does not read it, so button 0 is
    // still there to cancel.
    const answer = firstValueFrom(
      dialogs.showConfirm('', 'Clear?', { hideCancel: true, callback }),
    );
    const button = buttons()[index];
    // With an empty title, the message has to give the dialog its accessible name.
    const name = document.querySelector('[role=dialog]')?.getAttribute('aria-labelledby');
    expect(document.getElementById(name ?? '')?.textContent).toBe('Clear?');
    button.click();
    // The second click meets `answered` already set, so the callback is not called again.
    button.click();

    expect(await answer).toBe(result);
    expect(callback).toHaveBeenCalledExactlyOnceWith(told);
  });
});

describe('the dialogs of sign-in and ordering', () => {
  it('ask without a cancel button when told so', async () => {
    (await start()).showConfirm('', 'Room not found', { hideCancel: true });
    expect(buttons().map(words)).toEqual(['OK']);
  });

  it.each([
    [{}, '<b>Sold out</b><img src="x">'],
    [{ plainText: true }, '&lt;b&gt;Sold out&lt;/b&gt;&lt;img src="x" onerror="steal()"&gt;'],
  ])('draw markup but nothing that runs, with the options %o', async (options, drawn) => {
    // Angular warns in development mode when it strips something from markup, here the `onerror`.
    vi.spyOn(console, 'warn').mockReturnValue();
    const message = '<b>Sold out</b><img src="x" onerror="steal()">';
    (await start()).showAlert('', message, null, false, false, options);
    TestBed.tick();
    // `innerHTML` writes a text's angle brackets as entities, so the second case proves that the
    // tags were shown as plain characters.
    expect(document.querySelector('app-alert-dialog .message')?.innerHTML).toBe(drawn);
    expect(document.querySelector('[aria-label=Close]')).toBeNull();
  });

  it('close everything, the overlay too, by the button in the corner', async () => {
    const dialogs = await start({
      providers: [{ provide: DialogService, useClass: LazyDialogService }],
    });
    const callback = vi.fn();
    dialogs.superloading(true);
    // The last argument asks for the corner button, which the alert in the test above does
    // without.
    dialogs.showAlert('', 'Hello', callback, false, false, {}, null, true);
    TestBed.tick();
    document.querySelector<HTMLElement>('[aria-label=Close]')?.click();

    // Closing ends asynchronously, so the list of open dialogs is polled until it is empty.
    await vi.waitFor(() => expect(TestBed.inject(MatDialog).openDialogs).toEqual([]));
    expect(callback).toHaveBeenCalledExactlyOnceWith('bg');
  });
});

describe('the invitation to the app', () => {
  it('closes although the copy fails and no store is known', async () => {
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
    vi.spyOn(console, 'warn').mockReturnValue();
    const writeText = vi.fn().mockRejectedValue(new Error('refused'));
    const answer = firstValueFrom((await start()).showDownloadAppDialog(false));
    // This user agent makes `storePlatform` answer 'android', so the link is copied as text; on
    // iOS it would be the picture.
    vi.stubGlobal('navigator', { userAgent: 'Android', clipboard: { writeText } });
    buttons()[1].click();

    // No wait is needed: the click handler runs up to its first `await` at once, and the write has
    // begun by then. `requireMember=false` comes from the argument of `showDownloadAppDialog`, and
    // `bId` from the brand in the global context.
    expect(writeText).toHaveBeenCalledWith('?rdvohkdownloadapp=true&requireMember=false&bId=1');
    expect(await answer).toBe('confirm');
  });
});

describe('LazyDialogService', () => {
  it('shows the season’s picture in the one overlay, which any instance ends', async () => {
    const ad = Data.toData(Ad, {
      trigger: ['app-seasonal-loading'],
      images: { default: { url: '/moon (1).png' } },
    });
    (await start({ context: { ads: [ad] } })).superloading(true);
    TestBed.tick();
    // Spaces and brackets would break an unquoted CSS `url()`, so the name is expected escaped:
    // the space as %20, the brackets as %28 and %29.
    expect(document.querySelector<HTMLElement>('.seasonal')?.style.backgroundImage).toContain(
      '/moon%20%281%29.png',
    );

    // A second instance ends the overlay that the first one opened, so the overlay cannot belong
    // to a single instance.
    (await featureDialogs()).superloading(false);
    await vi.waitFor(() => expect(TestBed.inject(MatDialog).openDialogs).toEqual([]));
  });

  it('opens a dialog by its name, and warns of an unknown one', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const registry = {
      // Knows one name, 'Ask'. The null for any other makes `openLazyDialog` warn and return
      // undefined.
      getComponent: (name: string) => (name === 'Ask' ? ConfirmDialogComponent : null),
    };
    const dialogs = await start({
      providers: [{ provide: LAZY_MODULE_LOADERS, useValue: { dialog: async () => registry } }],
    });

    expect(await dialogs.openLazyDialog('Other')).toBeUndefined();
    expect(warn).toHaveBeenCalledWith('WARNING: NO DIALOG Other');
    await dialogs.openLazyFullDialog('Ask');
    // No labels are passed in, so these are the component's own fallbacks.
    expect(buttons().map((button) => button.textContent?.trim())).toEqual(['Cancel', 'Ok']);
    // The width for larger screens: on an upright phone the service sets a `minWidth` of 100vw
    // instead.
    expect(document.querySelector<HTMLElement>('.cdk-overlay-pane')?.style.maxWidth).toBe('80vw');
  });
});
