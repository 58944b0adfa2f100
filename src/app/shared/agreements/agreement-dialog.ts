import type { Agreement } from '../../model/member/agreement';

/** What the agreement dialog is opened with. */
export type AgreementDialogInput = {
  /** Shown one after the other. */
  list: Agreement[];
  /** False: for reading only. */
  needAccept: boolean;
  /** The moment at which they are asked for; part of the acceptance marks. */
  trigger: string;
  /** The close button does what the back button does. */
  closeBackBehaviour?: boolean;
  showMarketingOpt?: boolean;
};

export interface AgreementDialogResult {
  /** Our own dialog never answers "back": on its first agreement it closes without an answer. */
  action: 'accept' | 'close' | 'back';
  /** The marketing tick box; absent when it was never touched. */
  marketing?: boolean;
}
