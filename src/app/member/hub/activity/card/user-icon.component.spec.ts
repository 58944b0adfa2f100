/*
 * Runs the upload of a member's picture against a stubbed photo service and a mocked HTTP backend.
 * A shared helper taps the icon, waits for the request and hands back probes, so that each test
 * only decides how the server answers and compares the picture, the progress ring and the events.
 */
import { HttpEventType } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { PhotoService } from '../../../../platform/device/photo/photo.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { UserIconComponent } from './user-icon.component';

/**
 * Both need a valid base64 part, since the component decodes the chosen picture before it sends
 * it.
 */
const OLD = 'data:image/png;base64,b2xk';
const NEW = 'data:image/png;base64,bmV3';

async function upload() {
  const photoService = { isAvailable: () => true, getPhoto: async () => ({ dataUrl: NEW }) };
  const { http } = setUpApp({ providers: [{ provide: PhotoService, useValue: photoService }] });
  const showError = vi.spyOn(TestBed.inject(DialogService), 'showError').mockReturnValue();
  const page = render(UserIconComponent, { profilePic: OLD });
  const finished = vi.fn();
  page.component.uploadFinished.subscribe(finished);
  page.tap('');
  // The request goes out only after the promise of the photo service has resolved, so it is not
  // there yet right after the tap.
  const call = await vi.waitUntil(() => http.match(({ url }) => url.includes('image.json'))[0]);
  return {
    call,
    finished,
    showError,
    // Functions instead of values, as the page is read again after each answer.
    shown: () => page.all<HTMLImageElement>('img').map(({ src }) => src),
    progress: () =>
      page.all('[role=progressbar]').map((ring) => ring.getAttribute('aria-valuenow')),
  };
}

it('shows a new picture while it is sent, and once it is stored', async () => {
  const { call, finished, shown, progress } = await upload();
  // The ring stands at 1 percent before the first progress event.
  expect([shown(), progress()]).toEqual([[NEW], ['1']]);
  // 2 of 3 bytes are 66.67 percent, rounded to 67.
  call.event({ type: HttpEventType.UploadProgress, loaded: 2, total: 3 });
  expect(progress()).toEqual(['67']);
  const stored = 'data:image/png;base64,c3RvcmVk';
  call.flush({ data: { url: stored } });
  expect([shown(), progress(), finished.mock.calls.length]).toEqual([[stored], [], 1]);
});

it('goes back to the old picture when the new one cannot be stored', async () => {
  const { call, finished, showError, shown } = await upload();
  call.flush('', { status: 500, statusText: 'Down' });
  expect([shown(), finished.mock.calls.length]).toEqual([[OLD], 0]);
  expect(showError).toHaveBeenCalledOnce();
});

it('offers no upload in a plain browser', () => {
  // No photo service is stubbed here, unlike in the helper.
  setUpApp();
  expect(render(UserIconComponent, { profilePic: '' }).all('button')).toEqual([]);
});
