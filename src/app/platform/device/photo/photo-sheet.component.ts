/*
 * Shows a bottom sheet whose buttons click hidden file inputs, one with `capture` for the camera
 * and one without for the library. Either input closes the sheet with its first file, and
 * `choosePicture` turns that closing into a promise for its caller.
 */
import { ChangeDetectionStrategy, Component, inject, type Injector } from '@angular/core';
import {
  MAT_BOTTOM_SHEET_DATA,
  MatBottomSheet,
  MatBottomSheetRef,
} from '@angular/material/bottom-sheet';
import { firstValueFrom } from 'rxjs';
import type { PhotoRequest } from './photo.service';

/** The choice between the camera and the library. It closes with the chosen file. */
@Component({
  selector: 'app-photo-sheet',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <h2>{{ texts.header }}</h2>
    <button class="button primary" type="button" (click)="camera.click()">
      {{ texts.takePicture }}
    </button>
    <button class="button secondary" type="button" (click)="library.click()">
      {{ texts.fromPhoto }}
    </button>
    <button class="button text" type="button" (click)="sheet.dismiss()">{{ texts.cancel }}</button>

    <input
      #camera
      hidden
      type="file"
      accept="image/*"
      capture
      (change)="take(camera)"
      (cancel)="take(camera)"
    />
    <input
      #library
      hidden
      type="file"
      accept="image/*"
      (change)="take(library)"
      (cancel)="take(library)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-close);
      padding: var(--gap) 0 max(var(--gap-close), env(safe-area-inset-bottom));
    }

    h2 {
      margin: 0 0 var(--gap-close);
      font: var(--type-title);
      text-align: center;
    }
  `,
})
export class PhotoSheetComponent {
  /**
   * The same object that `choosePicture` passes as `data`.
   */
  protected readonly texts = inject<PhotoRequest>(MAT_BOTTOM_SHEET_DATA);
  protected readonly sheet =
    inject<MatBottomSheetRef<PhotoSheetComponent, File>>(MatBottomSheetRef);

  /**
   * Serves both `change` and `cancel`. After a cancelled picker there is no first file, so the
   * sheet closes with undefined, just as the cancel button does.
   */
  protected take(input: HTMLInputElement): void {
    this.sheet.dismiss(input.files?.[0]);
  }
}

/** Shows the sheet; answers nothing when the guest cancels. */
export function choosePicture(injector: Injector, texts: PhotoRequest): Promise<File | undefined> {
  const sheet = injector
    .get(MatBottomSheet)
    .open<PhotoSheetComponent, PhotoRequest, File>(PhotoSheetComponent, {
      data: texts,
      ariaLabel: texts.header,
    });
  // `afterDismissed` emits once even when there is no result, so a tap beside the sheet resolves
  // to undefined; a stream that ended without a value would make `firstValueFrom` reject.
  return firstValueFrom(sheet.afterDismissed());
}
