/*
 * Opens the real sheet, presses one of its buttons and stands in for the browser's file picker.
 * `choose` returns the pending photo together with the input that was clicked, so a test can give
 * it a file and await the result.
 */
import { TestBed } from '@angular/core/testing';
import { MATERIAL_ANIMATIONS } from '@angular/material/core';
import { NativePhotoService } from './native-photo.service';

const TEXTS = { header: 'Picture', takePicture: 'Camera', fromPhoto: 'Library', cancel: 'Cancel' };

describe('NativePhotoService', () => {
  async function choose(label: string) {
    const still = { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } };
    TestBed.configureTestingModule({ providers: [still] });
    const photo = TestBed.inject(NativePhotoService).getPhoto(TEXTS);
    // The sheet is loaded by a dynamic import, so its buttons appear some time after `getPhoto` is
    // called.
    const button = await vi.waitUntil(
      () => [...document.querySelectorAll('button')].find((b) => b.textContent?.trim() === label),
      10_000,
    );
    // Set on the input's prototype only, so the button's own click still works; the spy's context
    // tells which input was opened.
    const openPicker = vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue();
    button.click();
    return { photo, picker: openPicker.mock.contexts[0] as HTMLInputElement };
  }

  it.each([
    ['Camera', true],
    ['Library', false],
  ])('answers the picture from the %s as a data address', async (label, usesCamera) => {
    const { photo, picker } = await choose(label);
    expect(picker.hasAttribute('capture')).toBe(usesCamera);
    const file = new File(['me'], 'me.png', { type: 'image/png' });
    // An own property hides the built-in getter, which a plain array could not be assigned to.
    Object.defineProperty(picker, 'files', { value: [file] });
    picker.dispatchEvent(new Event('change'));
    // The two bytes of "me" are `bWU=` in base64.
    expect(await photo).toEqual({ dataUrl: 'data:image/png;base64,bWU=' });
  });

  it('answers an empty record when the guest cancels', async () => {
    const { photo } = await choose('Cancel');
    expect(await photo).toEqual({});
  });
});
