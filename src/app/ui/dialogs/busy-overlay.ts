import { inject, Injectable } from '@angular/core';
import { DialogService } from './dialog.service';

type Work = 'code' | 'pricing' | 'posting';

/**
 * The loading overlay, for work that must outlast other work's "off". The overlay itself is not
 * counted, and a history step closes it.
 */
@Injectable({ providedIn: 'root' })
export class BusyOverlay {
  private readonly dialogService = inject(DialogService);
  private readonly holders = new Set<Work>();
  private watched: unknown;

  /** Keeps the overlay on until that work is released, whoever closes it meanwhile. */
  hold(work: Work): void {
    this.holders.add(work);
    this.keepOn();
  }

  release(work: Work): void {
    if (this.holders.delete(work)) this.hide();
  }

  /** For work that may never report back, such as a provider's own sheet. */
  show(): void {
    this.dialogService.superloading(true);
  }

  hide(): void {
    if (!this.holders.size) this.dialogService.superloading(false);
  }

  /** What opens after this stands above the overlay, whose code may still be on its way. */
  async arrival(): Promise<void> {
    await this.dialogService.prepare().catch(() => undefined);
  }

  private keepOn(): void {
    this.show();
    const overlay = this.dialogService.superLoader;
    if (overlay === this.watched) return;
    this.watched = overlay;
    overlay?.afterClosed().subscribe(() => this.holders.size && this.keepOn());
  }
}
