/*
 * Passes each error to the parent handler and then, if its record names a known layout, shows
 * translated texts as a dialog or a toast. The texts are looked up by the error's name, and the
 * dialog service displays them inside Angular's zone.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { injectLater } from '../../core/inject-later';
import { DIALOG_SERVICE } from '../../core/upper-services';
import { DELAYS } from '../../util/delays';
import { GlobalErrorHandler } from './global-error-handler';
import { toErrorRecord } from './typed-error';

/** Also shows typed errors to the guest: every time, however often they were reported. */
@Injectable({ providedIn: 'root' })
export class CustomErrorHandler extends GlobalErrorHandler {
  private readonly zone = inject(NgZone);
  /**
   * Holds a function that is called at each use, not the service itself.
   */
  private readonly translateService = injectLater(TranslateService);
  private readonly dialogService = injectLater(DIALOG_SERVICE);

  override handleError(error: unknown): void {
    // Comes first, so the parent has the error before a translation or dialog can fail.
    super.handleError(error);
    this.safely(error, () => this.customErrorHandler(error));
  }

  /** Shows an error in the way that its `layout` asks for; without one, nothing. */
  customErrorHandler(error: unknown): void {
    const { name, layout } = toErrorRecord(error);
    // For the name `X` and the part `title` the key is `error-codes.X.title`. Being a function, it
    // translates only what the chosen layout needs.
    const text = (part: string): string =>
      this.translateService().instant(`error-codes.${name}.${part}`);
    if (layout === 'dialog') this.errorDialog(text('title'), text('message'));
    if (layout === 'toast') this.errorToast(text('message'), DELAYS.errorToast, 'bottom');
  }

  errorDialog(title: string, message: string): void {
    // Errors can arrive from code outside the zone, where showing the dialog might not trigger
    // change detection.
    this.zone.run(() => this.dialogService().showAlert(title, message));
  }

  errorToast(message: string, duration: number, position: 'top' | 'bottom'): void {
    this.zone.run(() => this.dialogService().showToast(message, duration, position));
  }
}
