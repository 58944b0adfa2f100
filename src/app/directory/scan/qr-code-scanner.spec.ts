/*
 * Checks what becomes of scanned codes, with routing, dialogs and the camera replaced by spies.
 * `scan` renders the component, catches the callback that it gives to `startScan` and feeds the
 * codes through it. The tests then compare the steps back, the answers and the handler's calls.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp, settle } from '@test/pages/app';
import { render } from '@test/render';
import { CameraService, type ScanResult } from '../../platform/device/camera/camera.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';
import { QrCodeScannerComponent } from './qr-code-scanner.component';

type Report = (result: ScanResult) => void;

/** The scanner as a dialog or as a page, and what becomes of the codes that the camera sees. */
async function scan(codes: string[], input: object | null, handler?: (text: string) => void) {
  setUpApp();
  const routing = TestBed.inject(RoutingService);
  // An input object makes it a dialog, null a page. Spreading null gives `{}`, so a page has no
  // `submitRegex`.
  vi.spyOn(routing, 'isAux').mockReturnValue(!!input);
  vi.spyOn(routing, 'getAuxInput').mockReturnValue({ ...input });
  vi.spyOn(routing, 'canStepBack').mockReturnValue(true);
  const back = vi.spyOn(routing, 'back').mockReturnValue();
  const submit = vi.spyOn(TestBed.inject(DialogService), 'submitAuxDialog').mockReturnValue();
  const camera = TestBed.inject(CameraService);
  // Has to be set before rendering, as the codes are reported right after it.
  camera.sourceHandler = handler;
  let report: Report = () => undefined;
  vi.spyOn(camera, 'startScan').mockImplementation((onResult) => (report = onResult));
  const scanner = render(QrCodeScannerComponent);
  // The loop goes on whatever the component does, so a single answer proves that later codes are
  // ignored.
  for (const content of codes) report({ content });
  return { camera, scanner, steps: back.mock.calls.length, answers: submit.mock.calls.flat() };
}

it.each([
  [{}, [{ result: 'tea' }]],
  [{ submitRegex: '^https:' }, [{ result: 'https://a.example' }]],
  [{ submitRegex: /^\d+$/g }, []],
])('a dialog with input %j answers once with %j', async (input, answers) => {
  // With `{}` the first code answers and three are ignored. With '^https:' "tea" is passed over,
  // the second code answers, and its repeat and the fourth do not. The digits pattern matches
  // none.
  const codes = ['tea', 'https://a.example', 'https://a.example', 'https://b.example'];
  expect((await scan(codes, input)).answers).toEqual(answers);
});

it('a page goes back and hands the text over once', async () => {
  vi.useFakeTimers();
  const handler = vi.fn();
  const { steps, scanner } = await scan(['tea', 'tea'], null, handler);
  // The page is gone before the delay is over: one step back and no call so far, then one call
  // once the timers advance.
  scanner.destroy();
  expect([steps, handler.mock.calls.length]).toEqual([1, 0]);
  vi.advanceTimersByTime(DELAYS.scannedCode);
  expect(handler).toHaveBeenCalledExactlyOnceWith('tea');
});

it('a page that nobody waits for, or that is left, keeps no handler', async () => {
  expect((await scan(['tea'], null)).steps).toBe(0);
  // No code is scanned here, so it is leaving alone that must clear the handler.
  const { camera, scanner } = await scan([], null, vi.fn());
  scanner.destroy();
  expect(camera.sourceHandler).toBeNull();
});

it('without a camera it leaves, and then says why', async () => {
  setUpApp();
  const order: string[] = [];
  const routing = TestBed.inject(RoutingService);
  vi.spyOn(routing, 'canStepBack').mockReturnValue(true);
  vi.spyOn(routing, 'back').mockImplementation(() => void order.push('back'));
  vi.spyOn(TestBed.inject(DialogService), 'showAlert').mockImplementation((title) => {
    order.push(String(title));
    return undefined;
  });
  vi.spyOn(TestBed.inject(CameraService), 'startScan').mockImplementation((_, onError) =>
    onError?.(),
  );
  render(QrCodeScannerComponent);
  // The alert follows the step back asynchronously, so the order is complete only after this.
  await settle();
  expect(order).toEqual(['back', "We can't use your camera"]);
});
