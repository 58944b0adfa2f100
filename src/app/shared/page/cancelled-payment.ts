import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { NavParams } from '../../platform/navigation/nav-params';
import { PageQuery } from '../../platform/navigation/page-query';
import { DialogService } from '../../ui/dialogs/dialog.service';

/** For the pages to which a provider sends back who has not paid. */
@Injectable({ providedIn: 'root' })
export class CancelledPayment {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly pageQuery = inject(PageQuery);

  /** Says it once, with the provider's reason if the address has one. */
  async tell(params: NavParams): Promise<void> {
    if (!params.get('cancel')) return;
    const message = String(params.get('error') ?? this.t.instant('payments.cancelled'));
    // Anybody can write a link, so its text is never drawn as markup.
    this.dialogService.showAlert('', message, null, false, false, { plainText: true });
    await this.pageQuery.remove('cancel', 'error', 'msgHash');
  }
}
