/** The picture on the member's card. */
import { readFileSync } from 'node:fs';
import { eventually, journey } from '../harness/journey.ts';
import { beSignedIn } from '../steps/member.ts';
import { pageButton } from '../steps/page.ts';

const PICTURE = 'public/assets/images/earn-pt-icon1.png';

journey('a member puts a picture on the card', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open('/app/membership/brand/1');
  await pageButton(visit, 'Your picture').click();
  // Begun before the press that opens the chooser, since the event is not repeated.
  const choosing = page.waitForEvent('filechooser');
  await pageButton(visit, 'Choose from photos').click();
  await (await choosing).setFiles(PICTURE);

  const picture = page.locator('app-user-icon img');
  // The picture now comes from the backend's address, as its image 0.
  await eventually(() => picture.getAttribute('src'), /image\/0$/);
  await page.reload();
  await eventually(
    () => picture.evaluate((image: HTMLImageElement) => image.naturalWidth > 0),
    true,
  );
  const stored = await backend.app.request('/api/v1/crm/image/0');
  const bytes = Buffer.from(await stored.arrayBuffer());
  // The upload has to arrive byte for byte, neither scaled nor encoded anew.
  await eventually(() => bytes.equals(readFileSync(PICTURE)), true);
});
