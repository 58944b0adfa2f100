import type { TranslateService } from '@ngx-translate/core';
import type { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';

/** What a page brings along to speak to its user. */
interface Speaker {
  dialogService: DialogService;
  t: TranslateService;
}

/** Tells why no code was sent. For a stranger the back end has only a bare word. */
export function showCodeFailure({ dialogService, t }: Speaker, error: unknown): void {
  if (readFailure(error).text !== 'MEMBER_NOT_FOUND') return dialogService.showError(error);
  dialogService.showAlert(
    t.instant('crm.login.reset-page.member-not-found'),
    t.instant('crm.login.reset-page.member-not-found-msg'),
  );
}

export function showResetSuccess({ dialogService, t }: Speaker): void {
  dialogService.showAlert(
    t.instant('crm.login.reset-page.reset-success'),
    t.instant('crm.login.reset-page.reset-success-msg'),
  );
}
