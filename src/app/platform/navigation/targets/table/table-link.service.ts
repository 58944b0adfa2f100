/*
 * Turns the text of a scanned code into a visit to a table's menu. The text is first made into a
 * request to the ordering service; the answer is then read as a table, whose address the browser
 * loads. Text that is no web link, and an answer without a usable table, end in the same alert,
 * while a failed request shows its error.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { onlyWhile } from '../../../../core/answers';
import { DataService } from '../../../../core/backend/data.service';
import { injectLater } from '../../../../core/inject-later';
import { DIALOG_SERVICE } from '../../../../core/upper-services';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { globalContext } from '../../../../util/tessaly';
import { stillHere } from '../../pages/page-shown';
import { RoutingService } from '../../routing.service';
import { tableAddress, type TableLinkAnswer, tableLinkRequest, tableOfAnswer } from './table-link';

/** Follows the code that a guest has scanned at a table. */
@Injectable({ providedIn: 'root' })
export class TableLinkService {
  private readonly t = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly routingService = inject(RoutingService);
  private readonly dialogService = injectLater(DIALOG_SERVICE);

  /** Loads the table's menu as a new page. A link of somebody else opens outside. */
  processQRContent(text: string | null | undefined): void {
    if (!text?.startsWith('http')) return this.tellInvalid();
    const request = tableLinkRequest(text, BUILD_SETTINGS.orderingDomains);
    // Null means that the link is not on an ordering domain over plain https, so the service is
    // never asked about it.
    if (!request) return this.routingService.openExternalUrl(text);

    this.dialogService().superloading(true);
    const isHere = stillHere(this.routingService);
    const answers = this.dataService.getRaw<TableLinkAnswer | null>(request);
    const uncover = () => this.dialogService().superloading(false);
    // The cover comes off before onlyWhile has its say, so an answer that is held back there still
    // frees the screen.
    answers.pipe(tap({ next: uncover, error: uncover }), onlyWhile(isHere)).subscribe({
      next: (answer) => {
        // The brand is read when the answer arrives; a table that names another brand counts as
        // invalid.
        const table = tableOfAnswer(answer, globalContext().brandId);
        if (table) location.assign(tableAddress(table));
        else this.tellInvalid();
      },
      error: (error: unknown) => this.dialogService().showError(error),
    });
  }

  tellInvalid(): void {
    this.dialogService().showAlert('', this.t.instant('app.home-page.invalid-qr'));
  }
}
