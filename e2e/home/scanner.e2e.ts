/** The scanner behind the side menu's button. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { installShell } from '../harness/shell.ts';
import { openSideMenu } from '../steps/home.ts';
import { GALLERY, HOME, localUrl, pageButton } from '../steps/page.ts';
import { showToCamera } from '../steps/stores.ts';

/**
 * The search for this text succeeds only if the tags appear as characters. Rendered as HTML, it
 * would leave just the word "Pay" on the page.
 */
const MARKUP = '<a href="https://x.example">Pay</a>';

journey(
  'a scanned text is shown letter by letter, on the page where the guest was',
  async (visit) => {
    const { page } = visit;
    await showToCamera(visit, MARKUP);
    await visit.open(GALLERY);
    await openSideMenu(visit);
    await pageButton(visit, 'Scan a code').click();
    await page.getByRole('alertdialog').getByText(MARKUP).waitFor();
    // The scanner was entered from the gallery's side menu, so closing it has to give back that
    // same address.
    await eventually(() => localUrl(visit), GALLERY);
  },
);

journey('without anybody who waits for it, the scanner shows the text itself', async (visit) => {
  await showToCamera(visit, MARKUP);
  await visit.open('/app/qr-scanner/brand/1');
  await visit.page.getByRole('alertdialog').getByText(MARKUP).waitFor();
});

journey('a visit that begins with the scanner goes home when there is no camera', async (visit) => {
  const { page } = visit;
  // An init script runs before the page's own scripts, so it has to be added before the visit
  // opens. From then on each request for a camera is rejected.
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new Error('No camera'));
  });
  await visit.open('/app/qr-scanner/brand/1');
  await page
    .getByRole('alertdialog')
    .getByText(/camera/)
    .waitFor();
  await eventually(() => localUrl(visit), HOME);
});

journey(
  'in the phone app, pages and messages show above the camera and after it',
  async (visit) => {
    const { page } = visit;
    // This promise keeps the scan running until the journey resolves it, which leaves time to open
    // another page meanwhile.
    const code = Promise.withResolvers();
    const shell = (await installShell(visit))
      .answer('barcodeScanner.checkPermission', { granted: true })
      .answer('barcodeScanner.startScan', () => code.promise);
    await visit.open('/app/qr-scanner/brand/1');
    await page.getByText('Scan a code').waitFor();

    // %23 stands for #, so the link asks for the page #rewards while the scan is still waiting for
    // its code.
    shell.emit('appUrlOpen', { url: `${visit.url}/?topage=%23rewards` });
    await page.locator('app-reward-page').getByRole('tab').first().waitFor();
    assert.notEqual(shell.callsOf('barcodeScanner.stopScan').length, 0);

    // Every startScan gets the same promise. Resolving it after the step back therefore answers a
    // scan begun anew as well as the one that was running when the link came.
    await page.goBack();
    code.resolve({ hasContent: true, content: MARKUP });
    await page.getByRole('alertdialog').getByText(MARKUP).waitFor();
  },
);
