import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  OUTCOME_UNKNOWN,
  type PostOutcome,
  type RefusalBody,
} from '../../../core/backend/post-outcome';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** Ours is a key; the back end's words are a text. */
type Wording = { key: string } | { text?: string };

interface RefusalAlert {
  title: Wording;
  message: Wording;
  errorCode?: RefusalBody['errorCode'];
}

export const isSlotFull = ({ message }: RefusalBody) => message === 'TIMESLOT_FULL';

/** Tells the guest how the post of an order has ended that was not taken. */
@Injectable({ providedIn: 'root' })
export class PostAlerts {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);

  /** `failed` is the key of the heading for a refusal that has none of its own. */
  tell(
    outcome: Exclude<PostOutcome<unknown>, { kind: 'taken' }>,
    failed = 'byod.pages.checkout-page.payment-failed',
  ): void {
    const { dialogService, t } = this;
    if (outcome.kind === 'unknown') {
      return void dialogService.showAlert('', t.instant(OUTCOME_UNKNOWN));
    }
    const { title, message, errorCode } = refusalAlert(outcome.body, failed, outcome.error.status);
    const word = (wording: Wording) => ('key' in wording ? t.instant(wording.key) : wording.text);
    dialogService.showAlert(word(title), word(message), null, false, false, { errorCode });
  }
}

function refusalAlert(body: RefusalBody, failed: string, status?: number): RefusalAlert {
  const { message, summary, errorKey, errorCode } = body;
  // An ordinary answer without an order brings its own heading.
  if (status === 200) return { title: { text: message }, message: { text: body.error } };
  if (isSlotFull(body)) {
    return {
      title: { key: 'byod.pages.checkout-page.slot-quota-full-title' },
      message: { key: 'byod.pages.checkout-page.slot-quota-full-message' },
    };
  }
  const text = [message, summary].filter(Boolean).join('. ');
  const key =
    errorKey === 'EMPTY_QUOTE_TIME'
      ? 'byod.pages.checkout-page.store-service-not-available'
      : failed;
  return {
    title: { key },
    message: text ? { text } : { key: 'byod.pages.checkout-page.network-error' },
    errorCode,
  };
}
