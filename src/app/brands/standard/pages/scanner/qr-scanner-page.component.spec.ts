/*
 * Gives the scanner page one text twice in a row and compares the steps that follow. Routing,
 * alert and handler all write to one log, so their order is checked as well as their number. Each
 * row holds the text, the `openUrlDirectly` parameter, whether a handler waits, and the expected
 * steps.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { CameraService } from '../../../../platform/device/camera/camera.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../../util/delays';
import { QrScannerPageComponent } from './qr-scanner-page.component';

const LINK = 'https://x.example';

// A handler goes before a link, even one to be opened directly. The text 'false' counts as off,
// and 'tea' is shown although the switch is on, as it is no link.
it.each([
  ['tea', undefined, true, ['back', 'handler tea']],
  [LINK, true, true, ['back', `handler ${LINK}`]],
  [LINK, 'true', false, ['back', `opens ${LINK}`]],
  [LINK, 'false', false, [`shows ${LINK}`]],
  ['tea', true, false, ['shows tea']],
])('%s, read twice, with openUrlDirectly %s and a handler: %s', (text, direct, waits, steps) => {
  vi.useFakeTimers();
  setUpApp();
  const log: string[] = [];
  const routing = TestBed.inject(RoutingService);
  vi.spyOn(routing, 'getAuxInput').mockReturnValue({ openUrlDirectly: direct });
  vi.spyOn(routing, 'canStepBack').mockReturnValue(true);
  vi.spyOn(routing, 'back').mockImplementation(() => void log.push('back'));
  vi.spyOn(routing, 'openExternalUrl').mockImplementation((url) => void log.push(`opens ${url}`));
  vi.spyOn(TestBed.inject(DialogService), 'showAlert').mockImplementation(
    (_title, message) => void log.push(`shows ${message}`),
  );
  const camera = TestBed.inject(CameraService);
  if (waits) camera.sourceHandler = (content) => log.push(`handler ${content}`);
  vi.spyOn(camera, 'startScan').mockImplementation((report) => {
    // The second report must add nothing to the log.
    for (let times = 0; times < 2; times++) report({ content: text });
  });

  render(QrScannerPageComponent);
  // Until the delay is over only the first step is there: the page has gone back, but the handler
  // or the link still waits.
  expect(log).toEqual(steps.slice(0, 1));
  vi.advanceTimersByTime(DELAYS.scannedCode);
  expect(log).toEqual(steps);
});
