import type { ComponentType } from '@angular/cdk/portal';
import { inject, Injectable, type Type } from '@angular/core';
import type { MatDialog, MatDialogConfig } from '@angular/material/dialog';
import type { MatSnackBarVerticalPosition } from '@angular/material/snack-bar';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { DialogKit } from '../../platform/navigation/dialogs/dialog-kit';
import type { AuxExtras, AuxInput } from '../../platform/navigation/history/aux-profile';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DELAYS } from '../../util/delays';
import { isMissingScript, NO_CONNECTION, readFailure } from '../failure';
import { translationOf } from '../pipes/translation-of';
import type {
  AlertAnswer,
  AlertData,
  AlertOptions,
  ConfirmAnswer,
  ConfirmData,
  ConfirmOptions,
  DownloadAppData,
} from './dialog-data';
import { type DialogHandle, LateDialog } from './late-dialog';
import type { SnackBar } from './lazy-snack-bar';

type DialogComponent = ComponentType<unknown>;

/** Fetches the code of a dialog. */
export type FetchDialog = () => Promise<DialogComponent>;

/**
 * The one way to alerts, confirmations, toasts, the loading overlay and dialogs. It owns no
 * component: the root, or a feature's subclass, registers those that it should open.
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  /**
   * Ends the refused session after a 401 alert. Sign-in opens when it is done, or going home would close
   * it; and only if it answers true, as a member may have signed in meanwhile.
   */
  static logoutHandler?: (refusal: unknown) => Promise<boolean>;
  /** Loads the page anew if that brings the code that was missing; false if not. */
  static missingCodeHandler?: (error: unknown) => Promise<boolean>;
  /** Class-wide, so that "off" through any instance ends the overlay; the user cannot. */
  private static openLoader?: DialogHandle;
  /** All calls of a page fail together, and share this one. */
  private static sessionEndedAlert?: DialogHandle;

  protected readonly t = inject(TranslateService);
  protected readonly routingService = inject(RoutingService);
  protected readonly kit = inject(DialogKit);
  private readonly configService = inject(ConfigService);

  dialogCtr?: MatDialog;
  private fetchDialogs?: () => Promise<unknown>;
  snackBar?: SnackBar;
  superLoaderComponent?: DialogComponent;
  alertComponent?: DialogComponent;
  confirmComponent?: DialogComponent;
  downloadAppComponent?: DialogComponent;
  currentConfirmDialog?: DialogHandle<ConfirmAnswer>;
  /** Payment screens read this to show a loading state of their own. */
  isLoadingPayment = false;

  get superLoader(): DialogHandle | undefined {
    return DialogService.openLoader;
  }

  get isConfirmDialogOpen(): boolean {
    return !!this.currentConfirmDialog;
  }

  /** For dialogs whose code is on its way. What opens meanwhile shows when it has come. */
  registerLater(fetchDialogs: () => Promise<unknown>): void {
    this.fetchDialogs = fetchDialogs;
  }

  /** Fetches that code now, so that a first dialog opens at once, and even without a connection. */
  async prepare(): Promise<void> {
    if (!this.dialogCtr) await this.fetchDialogs?.();
  }

  setDialogController(dialogCtr: MatDialog): void {
    this.dialogCtr = dialogCtr;
  }

  setSnackBar(snackBar: SnackBar): void {
    this.snackBar = snackBar;
  }

  setSuperLoaderComponent(component: DialogComponent): void {
    this.superLoaderComponent = component;
  }

  setAlertComponent(component: DialogComponent): void {
    this.alertComponent = component;
  }

  setConfirmComponent(component: DialogComponent): void {
    this.confirmComponent = component;
  }

  setDownloadAppComponent(component: DialogComponent): void {
    this.downloadAppComponent = component;
  }

  /** Shows a message. Before the root has registered its dialogs, the browser's own box does. */
  showAlert(
    title: string | null | undefined,
    message: string | null | undefined,
    callback?: ((answer: AlertAnswer) => void) | null,
    showCancel = false,
    disableClose = false,
    options: AlertOptions = {},
    error?: unknown,
    showCloseButton = false,
  ): DialogHandle | undefined {
    const showInBrowser = (): AlertAnswer => {
      alert(message);
      return 'confirm';
    };
    if (!this.canOpen) {
      const answer = showInBrowser();
      callback?.(answer);
      return undefined;
    }
    const data: AlertData = { title, message, error, showCancel, showCloseButton, ...options };
    const config = { role: 'alertdialog', disableClose, panelClass: 'alert-dialog' } as const;
    const dialog = this.open<unknown>(
      () => this.alertComponent,
      { ...config, ...options, data },
      showInBrowser,
    );
    dialog
      .afterClosed()
      .subscribe((result) =>
        callback?.(result === 'confirm' || result === 'cancel' ? result : 'bg'),
      );
    return dialog;
  }

  /** Ends the loading overlay and tells the user why a back-end call has failed. */
  showError(error: unknown, handle401 = true): void {
    this.superloading(false);
    const { status, body, text } = readFailure(error);
    if (status === 401 && handle401) {
      this.tellSessionEnded(error);
    } else if (status === 0 || (!status && !text)) {
      this.showAlert('', this.t.instant('global.network-error'));
    } else {
      // 406 is the back end's way of speaking to the user: the text says it all.
      const title = !status || status === 406 ? '' : String(status);
      this.showAlert(title, text, null, false, false, {}, body);
    }
  }

  /** Asks a question. While one is open, a second caller gets the answer to the first. */
  showConfirm(
    title: string | null | undefined,
    message: string | null | undefined,
    { okText, cancelText, hideCancel = false, callback, panelClass }: ConfirmOptions = {},
  ): Observable<ConfirmAnswer> {
    if (!this.currentConfirmDialog) {
      const buttons = this.buttonTexts(okText, cancelText);
      const data: ConfirmData = { title, message, ...buttons, callback, hideCancel };
      this.currentConfirmDialog = this.open(
        () => this.confirmComponent,
        { data, panelClass: ['confirm-dialog'].concat(panelClass || []) },
        () => askInBrowser(data),
      );
      this.currentConfirmDialog
        .afterClosed()
        .subscribe(() => (this.currentConfirmDialog = undefined));
    }
    return this.currentConfirmDialog.afterClosed();
  }

  /** Invites a browser user to go on in the phone app. */
  showDownloadAppDialog(requireMember = true): Observable<ConfirmAnswer> {
    const data: DownloadAppData = {
      title: this.t.instant('global.download-app'),
      message: this.t.instant('global.download-app-msg'),
      ...this.buttonTexts(),
      hideCancel: false,
      requireMember,
    };
    const panelClass = ['confirm-dialog', 'download-app-dialog'];
    return this.open<ConfirmAnswer>(() => this.downloadAppComponent, {
      data,
      panelClass,
    }).afterClosed();
  }

  showToast(
    text: string,
    duration: number = DELAYS.toast,
    verticalPosition: MatSnackBarVerticalPosition = 'bottom',
  ): void {
    if (!this.snackBar) return alert(text);
    this.snackBar.open(text, undefined, { duration, verticalPosition, panelClass: 'snackbar' });
  }

  /** A toast with a button. */
  showSnack(text: string, actionText?: string, onAction?: () => void): void {
    if (!this.snackBar) return alert(text);
    this.snackBar
      .open(text, actionText, { duration: DELAYS.snack, panelClass: 'snackbar' })
      .onAction()
      .subscribe(onAction);
  }

  /** Switches the loading overlay. It is not counted: one "off" ends any number of "on". */
  superloading(on: boolean, panelClass?: string): void {
    if (!on) {
      const loader = DialogService.openLoader;
      // First, because whoever hears of the end may switch it on again at once.
      DialogService.openLoader = undefined;
      loader?.close();
    } else if (!DialogService.openLoader && this.hasLoader) {
      const loader = this.open(
        () => this.superLoaderComponent,
        {
          data: {},
          disableClose: true,
          // The first overlay opens before the key table has loaded.
          ariaLabel: translationOf(this.t, 'a11y.loading') ?? 'Loading',
          panelClass: ['loading-dialog'].concat(panelClass || []),
        },
        () => undefined,
      );
      DialogService.openLoader = loader;
      // A history step closes it too, and the next "on" must find the place free.
      loader.afterClosed().subscribe(() => {
        if (DialogService.openLoader === loader) DialogService.openLoader = undefined;
      });
    }
  }

  superloadingPayment(flag: boolean): void {
    this.isLoadingPayment = flag;
  }

  /** A hook for subclasses that show a lighter loading state. */
  loading(_flag: boolean, _text?: string): void {}

  /** Removes the start-up pre-loader and the native splash screen. */
  dismissPreLoader(): void {
    this.routingService.dismissPreLoader();
  }

  /** Like `openDialog`; the dialog finds the callback in its data. */
  openComponent<T, Result = unknown>(
    component: ComponentType<T>,
    data: object = {},
    options: MatDialogConfig = {},
    callback?: (result: Result) => void,
  ): DialogHandle<Result> {
    return this.openDialog(component, callback ? { ...data, callback } : data, options);
  }

  openDialog<T, Result = unknown>(
    component: ComponentType<T>,
    data: object = {},
    options: MatDialogConfig = {},
  ): DialogHandle<Result> {
    return this.open<Result, T>(() => component, { data, ...options });
  }

  /** Like `openDialog`, with code that is fetched for it. If that fails, the guest is told instead. */
  openFetched<Result = unknown>(
    fetchDialog: FetchDialog,
    data: object = {},
    options: MatDialogConfig = {},
  ): DialogHandle<Result> {
    let component: DialogComponent | undefined;
    const code = Promise.all([
      fetchDialog().then((fetched) => (component = fetched)),
      this.prepare(),
    ]);
    code.catch((error: unknown) => this.tellMissingCode(error));
    return new LateDialog(code, () => this.open(() => component, { data, ...options }));
  }

  /** Brings the code after all, or tells the guest of a lost connection. Any other error is for the crash reports. */
  async tellMissingCode(error: unknown): Promise<void> {
    if (!isMissingScript(error)) throw error;
    await this.bringCode(error);
  }

  /** The same for a part of the page, which does not tell what it lacks. */
  async bringCode(failure?: unknown): Promise<void> {
    if (!(await DialogService.missingCodeHandler?.(failure))) this.showError(NO_CONNECTION);
  }

  /**
   * Closes the message on top, for a phone's back button; one that needs an answer stays. False without
   * a message: the sign of a load is none, so that a guest gets out of one that hangs.
   */
  closeMessage(spinner: Type<unknown>): boolean {
    const top = (this.dialogCtr ?? this.kit.dialogs)?.openDialogs.at(-1);
    if (!top || DialogService.openLoader || top.componentInstance instanceof spinner) return false;
    if (!top.disableClose) top.close();
    return true;
  }

  /** Closes every component dialog; dialog routes stay. */
  closeAll(): void {
    this.superloading(false);
    (this.dialogCtr ?? this.kit.dialogs)?.closeAll();
  }

  /** Opens a dialog of a lazily loaded module by name. Only `LazyDialogService` can. */
  async openLazyDialog(
    _key: string,
    _data?: object,
    _options: MatDialogConfig = {},
  ): Promise<DialogHandle | null | undefined> {
    console.log('openLazyDialog not implemented');
    return null;
  }

  /** The same, filling a phone's screen. */
  async openLazyFullDialog(
    _key: string,
    _data?: object,
    _options: MatDialogConfig = {},
  ): Promise<DialogHandle | null | undefined> {
    console.log('openLazyFullDialog not implemented');
    return null;
  }

  /** Opens a dialog route in the `modal` outlet; `callback` gets what the dialog submits. */
  openAux<Result = unknown>(
    path: string,
    input: object = {},
    extras: AuxExtras = {},
    callback?: ((result: Result) => void) | null,
  ): void {
    this.routingService.navigateModal(path, withCallback(input, callback), extras);
  }

  /** The same in the `bottom` outlet. */
  openAuxBottom<Result = unknown>(
    path: string,
    input: object = {},
    extras: AuxExtras = {},
    callback?: ((result: Result) => void) | null,
  ): void {
    this.routingService.navigateBottomPopup(path, withCallback(input, callback), extras);
  }

  /** Answers the open dialog route and closes all of them, unless its opener said `autoClose: false`. */
  submitAuxDialog(result: unknown = {}, forceClose = false): void {
    const { input, extras } = this.routingService.getAuxProfile();
    const callback = input?.callback;
    if (!forceClose && !(extras?.autoClose ?? true)) {
      callback?.(result);
      return;
    }
    this.routingService.navigateCloseAllModal();
    if (!callback) return;
    // The opener may navigate at once, so it hears only when the history step has ended.
    setTimeout(async () => {
      await this.routingService.historySettled();
      callback(result);
    }, DELAYS.auxDialogAnswer);
  }

  private tellSessionEnded(error: unknown): void {
    if (DialogService.sessionEndedAlert) return;
    this.configService.noteFailure(error);
    const title = this.t.instant('global.auth-error');
    const message = this.t.instant('global.auth-error-msg');
    DialogService.sessionEndedAlert = this.showAlert(title, message, () => {
      DialogService.sessionEndedAlert = undefined;
      void this.signInAgain(error);
    });
  }

  private async signInAgain(refusal: unknown): Promise<void> {
    if ((await DialogService.logoutHandler?.(refusal)) !== false) this.routingService.goLogin();
  }

  private buttonTexts(ok?: string, cancel?: string): Pick<ConfirmData, 'ok' | 'cancel'> {
    return {
      ok: ok || this.t.instant('buttons.ok'),
      cancel: cancel || this.t.instant('buttons.cancel'),
    };
  }

  private get hasLoader(): boolean {
    return !!(this.dialogCtr ? this.superLoaderComponent : this.fetchDialogs);
  }

  private get canOpen(): boolean {
    return !!(this.dialogCtr ?? this.fetchDialogs);
  }

  private open<Result = unknown, T = unknown>(
    component: () => ComponentType<T> | undefined,
    config: MatDialogConfig,
    openWithoutKit?: () => Result,
  ): DialogHandle<Result> {
    const openNow = () => {
      const type = component();
      if (!this.dialogCtr || !type) throw new Error('This dialog has not been registered');
      return this.dialogCtr.open<T, unknown, Result>(type, config);
    };
    if (this.dialogCtr || !this.fetchDialogs) return openNow();
    const kit = this.fetchDialogs();
    if (!openWithoutKit) kit.catch((error: unknown) => this.tellMissingCode(error));
    return new LateDialog(kit, openNow, openWithoutKit);
  }
}

/** Stands in for a question whose dialog can't be had. */
function askInBrowser({ title, message, callback }: ConfirmData): ConfirmAnswer {
  const agrees = confirm([title, message].filter(Boolean).join('\n\n'));
  callback?.(agrees ? 'OK' : null);
  return agrees ? 'confirm' : 'cancel';
}

function withCallback(input: object, callback?: AuxInput['callback'] | null): AuxInput {
  return callback ? { ...input, callback } : { ...input };
}
