/*
 * Opens dialogs through the directory's own service and compares what they show and answer. `see`
 * does the whole round: open, render, collect the texts, click the last button and wait for the
 * result.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { words } from '@test/render';
import { BlockedLocationAlertDialogComponent } from '../../shared/dialogs/blocked-location-alert-dialog.component';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DirectoryDialogService } from './directory-dialog.service';

/** What a dialog shows, and what its last button answers. */
async function see(open: (dialogs: DialogService, hear: (answer: unknown) => void) => void) {
  setUpApp();
  const providers = [{ provide: DialogService, useClass: DirectoryDialogService }];
  // A child injector lets the directory's service stand in front of the application's one under
  // the same token.
  const dialogs = createEnvironmentInjector(providers, TestBed.inject(EnvironmentInjector)).get(
    DialogService,
  );
  // The dialog opens at once, inside the promise; `hear` resolves it later with the answer.
  const answer = new Promise((hear) => open(dialogs, hear));
  TestBed.tick();
  // Hidden parts are left out, so an empty heading adds no entry to the expected texts.
  const shown = [...document.querySelectorAll('app-question :is(h2, p, button):not([hidden])')];
  // With no dialog open there is nothing to click, and the answer must come by itself.
  shown.at(-1)?.dispatchEvent(new MouseEvent('click'));
  return [...shown.map(words), await answer];
}

it('the directory has an alert, a question and components of its own', async () => {
  expect(await see((dialogs, hear) => dialogs.showAlert('Sorry', 'Full', hear, true))).toEqual([
    ...['Sorry', 'Full', 'Cancel', 'Confirm'],
    'confirm',
  ]);
  expect(
    await see((dialogs, hear) =>
      dialogs.showConfirm('', 'Leave?', { okText: 'Yes' }).subscribe(hear),
    ),
  ).toEqual(['Leave?', 'Cancel', 'Yes', 'confirm']);
  const location = await see((dialogs, hear) =>
    dialogs.openComponent(BlockedLocationAlertDialogComponent).afterClosed().subscribe(hear),
  );
  expect(location.slice(1)).toEqual(['Skip', 'Allow', { action: 'ok' }]);
});

it('opens no component by `openDialog`', async () => {
  const shown = await see((dialogs, hear) =>
    dialogs.openDialog(BlockedLocationAlertDialogComponent).afterClosed().subscribe(hear),
  );
  // No texts at all, just the undefined that the stub's `afterClosed` emits at once.
  expect(shown).toEqual([undefined]);
});
