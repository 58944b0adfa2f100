/*
 * Drives the preload queue with fake timers and a fake Image that records each instance, so the
 * tests decide when a picture loads, fails or never answers, and read the requests from one list.
 */
import { TestBed } from '@angular/core/testing';
import { ImagesPreloadService } from './images-preload.service';

describe('ImagesPreloadService', () => {
  let service: ImagesPreloadService;
  let images: FakeImage[];

  class FakeImage {
    src = '';
    onload?: () => void;
    onerror?: () => void;
    constructor() {
      images.push(this);
    }
  }

  beforeEach(() => {
    images = [];
    vi.useFakeTimers();
    vi.stubGlobal('Image', FakeImage);
    service = TestBed.inject(ImagesPreloadService);
    // Queue, cache and batch flag are static, so a new instance alone would not reset them.
    service.terminateAll();
  });

  it('loads ten at a time, and goes on after a failure or a time-out', async () => {
    const urls = Array.from({ length: 12 }, (_, index) => `/${index}.png`);
    const all = Promise.all(urls.map((url) => service.preloadImage(url)));
    // The first call starts a batch of its own at once, so only one image exists here. Its failure
    // lets the next ten start after the pause: 1 + 10 = 11.
    images[0].onerror?.();
    await vi.advanceTimersByTimeAsync(10);
    expect(images).toHaveLength(11);

    // None of those ten answers, so only their time-outs let the twelfth start.
    await vi.advanceTimersByTimeAsync(30_010);
    images[11].onload?.();
    expect(await all).toHaveLength(12);
    // This address failed, yet it counts as done, so no thirteenth image appears.
    await service.preloadImage(urls[0]);
    expect(images.map(({ src }) => src)).toEqual(urls);
  });

  it('takes the picture of each record once, in the language and width of the menu', async () => {
    globalThis.tessaly = { context: { userLang: 'zh' } };
    const logo = { url: '/pictures/en', others: { url_zh: '/pictures/zh' } };
    service.setItems([{ id: 1, images: { logo } }, { id: 1, images: { logo } }, { id: 2 }]);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(images.map(({ src }) => src)).toEqual(['/pictures/zh=w500']);
  });

  it('can be switched off', () => {
    globalThis.tessaly = { context: { config: { data: { disablePreloadImage: true } } } };
    service.setItems([{ id: 1, images: { default: { url: '/1.png' } } }]);
    expect(images).toEqual([]);
  });
});
