import { EnvironmentInjector, inject, Injectable } from '@angular/core';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { EMPTY, from, type Observable, switchMap } from 'rxjs';

interface Snack {
  onAction(): Observable<void>;
}

/** What `DialogService` needs of a snack bar. The component kit's own is one. */
export interface SnackBar {
  open(text: string, actionText: string | undefined, config: MatSnackBarConfig): Snack;
}

/**
 * The kit's snack bar, fetched when the first toast shows: it brings the kit's buttons and ripples
 * along, which no guest should wait for.
 */
@Injectable({ providedIn: 'root' })
export class LazySnackBar implements SnackBar {
  private readonly injector = inject(EnvironmentInjector);

  open(text: string, actionText: string | undefined, config: MatSnackBarConfig): Snack {
    const opened = this.fetchAndOpen(text, actionText, config);
    return { onAction: () => from(opened).pipe(switchMap((snack) => snack?.onAction() ?? EMPTY)) };
  }

  private async fetchAndOpen(...snack: Parameters<SnackBar['open']>): Promise<Snack | undefined> {
    const kit = await import('./kit-snack-bar').catch(() => undefined);
    if (this.injector.destroyed) return undefined;
    if (kit) return this.injector.get(kit.MatSnackBar).open(...snack);
    // The connection is gone, and the guest must hear the news all the same.
    alert(snack[0]);
    return undefined;
  }
}
