/** The scanner behind the side menu's button. */
import { eventually, journey } from '../harness/journey.ts';
import { openSideMenu } from '../steps/home.ts';
import { GALLERY, HOME, localUrl, pageButton } from '../steps/page.ts';
import { showToCamera } from '../steps/stores.ts';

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
