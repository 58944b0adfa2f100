/*
 * Loads the sheet on demand, waits for the guest's choice and turns a chosen file into a data
 * address; without a file the record is empty.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { type Photo, type PhotoRequest, PhotoService } from './photo.service';

/** Lets a member take a picture or pick one from the library. */
@Injectable({ providedIn: 'root' })
export class NativePhotoService extends PhotoService {
  /**
   * Kept for `choosePicture`, which runs after an `await`, where `inject` would no longer work.
   */
  private readonly injector = inject(Injector);

  override isAvailable(): boolean {
    return true;
  }

  override async getPhoto(request: PhotoRequest): Promise<Photo> {
    const { choosePicture } = await import('./photo-sheet.component');
    const file = await choosePicture(this.injector, request);
    return file ? { dataUrl: await toDataUrl(file) } : {};
  }
}

function toDataUrl(file: File): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    // A failed read rejects `getPhoto` too.
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
