/* What `DialogService` hands to the dialogs that are registered with it, and what they answer. */
import type { MatDialogConfig } from '@angular/material/dialog';

/** Reaches both the alert's data and its dialog configuration. */
export interface AlertOptions extends Omit<MatDialogConfig, 'data'> {
  /** The text of the confirm button. */
  ok?: string;
  /** Show the message letter by letter instead of as HTML: for text that came in an address. */
  plainText?: boolean;
  /** The back end's code, shown below the message for whoever is asked for help. */
  errorCode?: string | number;
  [extra: string]: unknown;
}

export interface AlertData extends AlertOptions {
  title?: string | null;
  message?: string | null;
  error?: unknown;
  showCancel?: boolean;
  showCloseButton?: boolean;
}

/** "bg" stands for every way of closing but the two buttons. */
export type AlertAnswer = 'confirm' | 'cancel' | 'bg';

export interface ConfirmOptions {
  okText?: string;
  cancelText?: string;
  hideCancel?: boolean;
  callback?: (answer: 'OK' | null) => void;
  panelClass?: string | string[];
}

export interface ConfirmData {
  title?: string | null;
  message?: string | null;
  cancel?: string;
  ok?: string;
  callback?: ((answer: 'OK' | null) => void) | null;
  hideCancel?: boolean;
}

export interface DownloadAppData extends ConfirmData {
  /** Whether the app should ask for sign-in before it goes on. */
  requireMember?: boolean;
}

/** Nothing when the dialog was closed without a button. */
export type ConfirmAnswer = 'confirm' | 'cancel' | undefined;
