import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { MatDialog } from '@angular/material/dialog';
import { loadNewsContent, loadQrCodeDisplay } from '../../../home';
import type { Ad } from '../../../model/store/ad';

/** The sheet with the member's code. */
export async function openMemberCode(injector: Injector): Promise<void> {
  injector.get(MatBottomSheet).open(await loadQrCodeDisplay());
}

/** The dialog with one news item. */
export async function openNews(injector: Injector, data: Ad): Promise<void> {
  injector.get(MatDialog).open(await loadNewsContent(), {
    data,
    panelClass: 'dialogs-news-panel',
    backdropClass: 'dialogs-backdrop',
  });
}
