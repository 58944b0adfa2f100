/*
 * Runs errors through the handler that `ERROR_HANDLER_PROVIDER` really picks, with stubs for the
 * dialogs, the reporting service, the configuration and the shell. The `native` option of `setUp`
 * decides which handler is built, so it has to be known before the injector is asked. The tests
 * then look at three outcomes: what is reported, what the guest sees and what reaches the
 * browser's console.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DIALOG_SERVICE } from '../../core/upper-services';
import { SentryService } from '../tracking/sentry.service';
import { ERROR_HANDLER_PROVIDER } from './errors.providers';

function setUp({ native = false, production = true } = {}) {
  const dialogs = { showAlert: vi.fn(), showToast: vi.fn() };
  const captureException = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      ERROR_HANDLER_PROVIDER,
      provideTranslateService(),
      { provide: DIALOG_SERVICE, useValue: dialogs },
      { provide: SentryService, useValue: { captureException } },
      { provide: ConfigService, useValue: { isPrd: () => production } },
      { provide: ShellBridge, useValue: { isNativePlatform: () => native } },
    ],
  });
  // The provider's factory runs here and asks the shell stub once; the choice then holds for the
  // whole test.
  const handler = TestBed.inject(ErrorHandler);
  const handle = (...errors: unknown[]) => errors.forEach((error) => handler.handleError(error));
  return { handle, captureException, ...dialogs };
}

describe('the error handler', () => {
  const toast = { name: 'points-not-enough', layout: 'toast' };
  // Recognised by `_flushLogs` in its stack; the message plays no part.
  const leftover = { message: 'undefined has no update', stack: 'at e._flushLogs (chunk.js:1:2)' };

  // `GlobalErrorHandler` compares message and name joined: the first case gives "aError" twice and
  // "bError" once, hence two reports. An empty object and null both give no text, so they cannot
  // count as repeats.
  it.each<[string, unknown[], number]>([
    ['each distinct error once', [new Error('a'), new Error('a'), new Error('b')], 2],
    ['errors without a text every time', [{}, {}, null], 3],
    ['no known noise', [new Error('ChunkLoadError: Loading chunk 7 failed')], 0],
    ["none of the brand's noise", [new Error('the kiosk is asleep')], 0],
    ['nothing that a closed debug console throws', [leftover], 0],
  ])('reports %s', (_, errors, reports) => {
    const { handle, captureException } = setUp();
    window.tessaly = {
      context: { config: { data: { senrty: { excludeErrors: ['kiosk', ''] } } } },
    };
    handle(...errors);
    expect(captureException).toHaveBeenCalledTimes(reports);
  });

  it('shows a typed error every time on the web', () => {
    const { handle, showToast, showAlert } = setUp();
    handle(toast, toast, { name: 'closed', layout: 'dialog' });
    // No translations are loaded, so the translate service answers with the keys themselves. The
    // same toast is expected twice: repeats are dropped from the reports, not from the screen.
    const shown = ['error-codes.points-not-enough.message', 1000, 'bottom'];
    expect(showToast.mock.calls).toEqual([shown, shown]);
    expect(showAlert.mock.calls).toEqual([
      ['error-codes.closed.title', 'error-codes.closed.message'],
    ]);
  });

  it('only reports it in the app', () => {
    const { handle, showToast, captureException } = setUp({ native: true });
    handle(toast);
    expect(showToast).not.toHaveBeenCalled();
    // The handler passes on the thrown object itself, not a text made from it.
    expect(captureException).toHaveBeenCalledWith(toast);
  });

  // Only "broken" is written: the toast has a layout, and the leftover is dropped before the
  // console is considered. The exact match also shows that nothing failed on the way, since
  // `safely` would write a line of its own.
  it.each([
    [false, [['broken']]],
    [true, []],
  ])(
    'writes untyped errors to the console outside production (production: %s)',
    (production, lines) => {
      const write = vi.spyOn(console, 'error').mockReturnValue();
      setUp({ production }).handle('broken', toast, leftover);
      expect(write.mock.calls).toEqual(lines);
    },
  );
});
