/*
 * Checks on a fake clock, either side of the 180-minute limit, when GuestChoice repeats its
 * question.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { of } from 'rxjs';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { GuestChoice } from './guest-choice';

it.each([
  [179, 1],
  [181, 2],
])(
  'a guest who comes by again after %i minutes hears %i times what members get',
  (later, times) => {
    // Also replaces Date, from which GuestChoice reads the time.
    vi.useFakeTimers();
    setUpApp();
    const dialogs = TestBed.inject(DialogService);
    const question = vi.spyOn(dialogs, 'showConfirm').mockReturnValue(of('confirm'));
    const answer = vi.spyOn(dialogs, 'submitAuxDialog').mockReturnValue(undefined);

    TestBed.inject(GuestChoice).continueAsGuest();
    vi.advanceTimersByTime(later * 60_000);
    TestBed.inject(GuestChoice).continueAsGuest();
    expect(question).toHaveBeenCalledTimes(times);
    // The dialog is answered on both visits, asked or not. Only first arguments are compared, as
    // the silent path passes a second one.
    expect(answer.mock.calls.map(([result]) => result)).toEqual(
      Array(2).fill({ continueAsGuest: true }),
    );
  },
);
