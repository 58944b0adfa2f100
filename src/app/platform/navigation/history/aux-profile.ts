import type { ActivatedRoute, NavigationExtras } from '@angular/router';

/** The named outlets: a centred dialog and a bottom sheet. */
export type AuxOutlet = 'modal' | 'bottom';

/** What the opener hands to a dialog. The dialog service adds the receiver of the result. */
export interface AuxInput {
  callback?(result: unknown): void;
  [name: string]: unknown;
}

export interface AuxExtras extends NavigationExtras {
  /** False: answering leaves the dialog open. Read by the dialog service, not by the router. */
  autoClose?: boolean | number;
}

/** All that an open dialog needs from its opener and that cannot travel in the address. */
export interface AuxProfile {
  id: number;
  path: string;
  input: AuxInput;
  extras: AuxExtras;
  type: AuxOutlet;
  /** The page over which it has opened, and which waits for its answer. */
  page: ActivatedRoute;
}

/** What the history entry of a dialog carries. */
export interface AuxState {
  /** The number of dialogs above the page at this entry. */
  auxDepth?: number;
  /** The id of the top dialog's profile. */
  auxId?: number;
  /** The entry belongs to something without an address that lay over the page. */
  isLayer?: boolean;
}

export interface CloseOptions {
  /** A page to open once the dialog has closed, with `extras`. */
  forwardUrl?: string;
  extras?: NavigationExtras;
  /** Run by `navigateCloseAllModal` only. */
  actionAfterClosed?: () => void;
}
