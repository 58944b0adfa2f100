/*
 * Picks one picture address per menu record and loads it ahead of need, in batches that run one
 * after another. Records are filtered by id, their address is chosen by language and width, and
 * the address then waits in a static queue until a batch takes it. Failures and time-outs end a
 * load just as success does, so one bad picture cannot hold up the queue. Queue, address cache and
 * batch flag are shared by all instances, while the set of seen record ids belongs to the
 * instance.
 */
import { inject, Injectable, NgZone, type OnDestroy } from '@angular/core';
import type { Id } from '../../model/id';
import type { ImageEntry, Images } from '../../model/image-url';
import { DELAYS } from '../../util/delays';
import { patchUrl } from '../../util/picture-address';
import { globalContext } from '../../util/tessaly';

/** The width at which the menu draws its pictures. */
const PRELOAD_WIDTH = 500;

export interface PicturedRecord {
  id?: Id;
  backendId?: Id;
  images?: Images | Images[];
}

interface LoadResult {
  ok: boolean;
  error?: string;
}

interface QueueEntry {
  url: string;
  complete(result: LoadResult): void;
}

const isSwitchedOff = () => !!globalContext().config?.data?.disablePreloadImage;

/**
 * For 'zh' this tries `url_zh` on the picture, then in `others`, then the plain `url`. An empty
 * variant falls through to the next one.
 */
function addressIn(language: string | undefined, picture: ImageEntry): string | undefined {
  const variant = `url_${language}` as const;
  return (language && (picture[variant] || picture.others?.[variant])) || picture.url;
}

/**
 * Never rejects: a failure resolves with `ok: false`, so `Promise.all` in `runQueue` waits for the
 * whole batch.
 */
function load(url: string): Promise<LoadResult> {
  return new Promise((resolve) => {
    const end = (error?: string) => {
      clearTimeout(timeout);
      resolve(error ? { ok: false, error } : { ok: true });
    };
    const timeout = setTimeout(() => end('Image timeout'), DELAYS.imagePreloadTimeout);
    const image = new Image();
    image.onload = () => end();
    image.onerror = () => end('Image failed to load');
    // Set last, because this starts the fetch and the handlers must be in place by then.
    image.src = url;
  });
}

/** Fetches the menu's pictures in the background, a few at a time, so that they show at once. */
@Injectable({ providedIn: 'root' })
export class ImagesPreloadService implements OnDestroy {
  static readonly MAX_CONCURRENT_IMAGES = 10;
  /** The addresses that are loaded or given up. */
  static readonly urlCache = new Set<string>();
  static imageLoadQueue: QueueEntry[] = [];
  private static loadingBatch = false;

  private readonly zone = inject(NgZone);
  /** The records that have been handed over. */
  readonly cacheItemIds = new Set<Id>();

  /** Preloads the main picture of each record, without a redraw for any of them. */
  setItems(records?: Iterable<PicturedRecord> | null): void {
    if (!records || isSwitchedOff()) return;
    this.zone.runOutsideAngular(() => {
      for (const record of records) this.setItem(record);
    });
  }

  setItem(record?: PicturedRecord | null): void {
    const id = record?.backendId || record?.id;
    if (!id || isSwitchedOff() || this.cacheItemIds.has(id)) return;
    // Marked before a picture is looked for, so a record without one is not examined again.
    this.cacheItemIds.add(id);

    const images = Array.isArray(record.images) ? record.images[0] : record.images;
    const picture = images?.['default'] ?? images?.['logo'];
    const url = picture && addressIn(globalContext().userLang, picture);
    if (url) void this.preloadImage(patchUrl(url, PRELOAD_WIDTH));
  }

  /** Resolves when the address is loaded or given up. */
  async preloadImage(url: string): Promise<void> {
    if (ImagesPreloadService.urlCache.has(url)) return;
    await new Promise<LoadResult>((complete) => {
      ImagesPreloadService.imageLoadQueue.push({ url, complete });
      void this.runQueue();
    });
    ImagesPreloadService.urlCache.add(url);
  }

  /**
   * The queue gets a new array instead of being emptied, because a batch still under way compares
   * arrays to notice that it was terminated.
   */
  terminateAll(): void {
    ImagesPreloadService.urlCache.clear();
    ImagesPreloadService.imageLoadQueue = [];
    ImagesPreloadService.loadingBatch = false;
  }

  ngOnDestroy(): void {
    this.terminateAll();
  }

  /**
   * Runs one batch, then schedules the next. Twelve calls in a row give batches of 1, 10 and 1,
   * since the first call finds the queue idle and starts at once.
   */
  private async runQueue(): Promise<void> {
    const { imageLoadQueue, loadingBatch, MAX_CONCURRENT_IMAGES } = ImagesPreloadService;
    if (loadingBatch || !imageLoadQueue.length) return;

    ImagesPreloadService.loadingBatch = true;
    const batch = imageLoadQueue.splice(0, MAX_CONCURRENT_IMAGES);
    await Promise.all(batch.map(({ url, complete }) => load(url).then(complete)));
    if (imageLoadQueue !== ImagesPreloadService.imageLoadQueue) return; // Terminated meanwhile.

    ImagesPreloadService.loadingBatch = false;
    // The flag is already down during the pause, so a new call may start a batch first. This timer
    // then finds it running and returns.
    if (imageLoadQueue.length) setTimeout(() => this.runQueue(), DELAYS.imagePreloadPause);
  }
}
