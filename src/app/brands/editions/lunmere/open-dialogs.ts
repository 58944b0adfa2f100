/*
 * Opens two overlays whose component is fetched only when it is asked for: fetchOnTap runs first,
 * and a bottom sheet or a dialog then takes its result. Without a result nothing opens.
 */
import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { MatDialog } from '@angular/material/dialog';
import { loadNewsContent, loadQrCodeDisplay } from '../../../home';
import type { Ad } from '../../../model/store/ad';
import { fetchOnTap } from '../../../ui/dialogs/fetch-on-tap';

/** The sheet with the member's code. */
export async function openMemberCode(injector: Injector): Promise<void> {
  // inject() would fail after an await, so the services come from the injector that is handed in.
  const code = await fetchOnTap(injector, loadQrCodeDisplay);
  if (code) injector.get(MatBottomSheet).open(code);
}

/** The dialog with one news item. */
export async function openNews(injector: Injector, data: Ad): Promise<void> {
  const news = await fetchOnTap(injector, loadNewsContent);
  if (!news) return;
  injector.get(MatDialog).open(news, {
    data,
    panelClass: 'dialogs-news-panel',
    backdropClass: 'dialogs-backdrop',
  });
}
