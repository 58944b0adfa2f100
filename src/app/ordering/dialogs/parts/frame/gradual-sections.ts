import { ChangeDetectorRef, DestroyRef, inject } from '@angular/core';
import { takeWhile } from 'rxjs';
import { laterFrames } from '../../../../util/page/later-frames';

/** Enough to fill a screen, and few enough to be drawn at once on a slow phone. */
const ROWS_PER_FRAME = 12;

/**
 * Puts the sections of a long dialog on the page a screenful a frame, so that it opens as fast as a
 * short one. Make it in a field of the dialog.
 */
export class GradualSections<Section> {
  private readonly cd = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);

  /** The sections that are on the page. */
  readonly drawn: Section[] = [];
  private waiting: Section[] = [];

  constructor(private readonly rowsOf: (section: Section) => number) {}

  /** Draws the first screenful now, and the others in the frames that follow. */
  start(sections: readonly Section[]): void {
    this.waiting = [...sections];
    this.draw(ROWS_PER_FRAME);
    if (!this.waiting.length) return;
    laterFrames(this.destroyRef)
      .pipe(takeWhile(() => this.waiting.length > 0))
      .subscribe(() => this.draw(ROWS_PER_FRAME));
  }

  /** Draws the rest at once, for whoever needs the sections in their final places. */
  finish(): void {
    this.draw(Infinity);
    this.cd.detectChanges();
  }

  private draw(count: number): void {
    for (let rows = 0; rows < count && this.waiting.length;) {
      const [section] = this.waiting.splice(0, 1);
      this.drawn.push(section);
      rows += this.rowsOf(section);
    }
    this.cd.markForCheck();
  }
}
