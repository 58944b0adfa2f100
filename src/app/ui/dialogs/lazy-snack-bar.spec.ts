/*
 * Subscribes to the action before the kit's code has arrived, then clicks the real button that the
 * kit has put into the document.
 */
import { TestBed } from '@angular/core/testing';
import { LazySnackBar } from './lazy-snack-bar';

describe('LazySnackBar', () => {
  it('shows its text once the kit is there, and reports the action to an earlier listener', async () => {
    const undo = vi.fn();
    TestBed.inject(LazySnackBar).open('Removed', 'Undo', {}).onAction().subscribe(undo);
    await vi.dynamicImportSettled();
    // The text is rendered by change detection, after the import has settled.
    TestBed.tick();

    const snack = document.querySelector('simple-snack-bar');
    expect(snack?.textContent).toContain('Removed');
    expect(undo).not.toHaveBeenCalled();
    snack?.querySelector('button')?.click();
    expect(undo).toHaveBeenCalledOnce();
  });
});
