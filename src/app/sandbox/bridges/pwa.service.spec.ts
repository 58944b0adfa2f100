/*
 * Checks that `PwaService` writes the brand's manifest into the page once, refuses where it cannot
 * serve, and makes the browser's offer a single time. `open` prepares the manifest link, a service
 * worker entry and the init document before it injects the service.
 */
import { TestBed } from '@angular/core/testing';
import { beInApp } from '@test/fakes/fake-wallet';
import { setUpApp } from '@test/pages/app';
import type { InitJson } from '../../core/context/init/init-document';
import { PwaService } from './pwa.service';

const MANIFEST = { name: 'Demo', scope: '/', start_url: '/app/home/brand/1' };

/** A page with a manifest link, in a browser that can install pages. */
function open(manifest: InitJson['manifest'] = MANIFEST) {
  const link = document.head.appendChild(document.createElement('link'));
  link.id = 'dy-manifest';
  // Configurable, so that the cleanup below can delete it again.
  Object.defineProperty(navigator, 'serviceWorker', { value: {}, configurable: true });
  onTestFinished(() => {
    link.remove();
    Reflect.deleteProperty(navigator, 'serviceWorker');
  });
  const files: Blob[] = [];
  // `push` returns the new length, so the first file gets the address 'blob:1' and its contents
  // stay at hand in `files`.
  vi.spyOn(URL, 'createObjectURL').mockImplementation((file) => `blob:${files.push(file as Blob)}`);
  setUpApp({ document: { manifest } });
  const pwaService = TestBed.inject(PwaService);
  return { link, files, pwaService };
}

it('gives the page the brand’s manifest, from the page’s own origin, once', async () => {
  const { link, files, pwaService } = open();
  pwaService.setWebManifest();
  // The second call finds a manifest in use and returns before it makes another file.
  pwaService.setWebManifest();
  expect(files).toHaveLength(1);
  expect(link.href).toBe('blob:1');
  expect(JSON.parse(await files[0].text())).toEqual({
    name: 'Demo',
    scope: `${location.origin}/`,
    start_url: `${location.origin}/app/home/brand/1`,
  });
});

it.each([
  ['without a scope', 'Chrome', { name: 'Demo' }],
  ['in a mini program', 'MiniProgram', MANIFEST],
])('installs nothing %s', (_, userAgent, manifest) => {
  beInApp(userAgent);
  const { files, pwaService } = open(manifest);
  pwaService.setWebManifest();
  expect([files, pwaService.manifest]).toEqual([[], undefined]);
});

it('makes the browser’s offer once', async () => {
  const { pwaService } = open();
  pwaService.setWebManifest();
  const prompt = vi.fn();
  const userChoice = Promise.resolve({ outcome: 'accepted' });
  // Must be cancelable, or `defaultPrevented` would stay false even after the service had held the
  // offer back.
  const offer = new Event('beforeinstallprompt', { cancelable: true });
  dispatchEvent(Object.assign(offer, { prompt, userChoice }));
  expect(offer.defaultPrevented).toBe(true);
  await pwaService.promptHome();
  // The first call has cleared the stored offer, so this one returns early.
  await pwaService.promptHome();
  expect(prompt).toHaveBeenCalledOnce();
});
