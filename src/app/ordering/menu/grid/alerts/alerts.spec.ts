import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { setUpApp } from '@test/pages/app';
import { SubscribeService } from '../../../../core/context/bus/subscribe.service';
import { ItemNotAvailableDialogComponent } from './item-not-available-dialog.component';
import { OutdatedSelectedTimeAlertDialogComponent } from './outdated-selected-time-alert-dialog.component';

/**
 * Both dialogs get the same data, though just the one about a missing item reads it.
 */
function open(dialog: Type<unknown>) {
  const answers: unknown[] = [];
  setUpApp({
    providers: [
      { provide: MAT_DIALOG_DATA, useValue: { item: { name: 'Noodles', name_zh: '麵' } } },
      { provide: MatDialogRef, useValue: { close: (answer: unknown) => answers.push(answer) } },
    ],
  });
  // The language is set before the component exists, so that the first drawing already uses
  // name_zh.
  TestBed.inject(SubscribeService).next('language', 'zh');
  const fixture = TestBed.createComponent(dialog);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  return { answers, text: element.textContent, buttons: element.querySelectorAll('button') };
}

describe("the menu's alerts", () => {
  it("names the missing item in the user's language, and answers with the guest's choice", () => {
    const { answers, text, buttons } = open(ItemNotAvailableDialogComponent);
    expect(text).toContain('麵');
    buttons.forEach((button) => button.click());
    // The order of the answers also fixes the order of the buttons: staying comes first, changing
    // the store second.
    expect(answers).toEqual([{ action: 'stay' }, { action: 'changeStore' }]);
  });

  it('answers a double tap on "choose a new time" once', () => {
    const { answers, buttons } = open(OutdatedSelectedTimeAlertDialogComponent);
    // The two clicks follow each other with no wait, so the second falls within the button's
    // throttle and must not close the dialog again.
    buttons[0].click();
    buttons[0].click();
    expect(answers).toEqual([{ action: 'yes' }]);
  });
});
