/** The scanner behind the side menu's button. */
import { eventually, journey } from '../harness/journey.ts';
import { openSideMenu } from '../steps/home.ts';
import { GALLERY, localUrl, pageButton } from '../steps/page.ts';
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
