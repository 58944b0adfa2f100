/*
 * Opens the guide to rewards in a bottom sheet, with the injector as a parameter so that it can be
 * called outside an injection context.
 */
import type { Injector } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { HowToUseComponent } from './how-to-use.component';

export function showHowToUse(injector: Injector): void {
  const panelClass = 'how-to-use-bottom-sheet';
  injector.get(MatBottomSheet).open(HowToUseComponent, { panelClass });
}
