/* The brand's texts to read: articles, which are fetched, and agreements, which come at start. */
import type { Readable } from '../../../shared/agreements/agreement.component';

export interface ContentRecord extends Readable {
  /** The places at which it is shown. */
  trigger?: string | readonly string[];
}

export interface AboutUsEntry {
  /** The key of its name. */
  label: string;
  trigger: string;
  type: 'article' | 'agreement';
}

/** In the order on screen. An entry without a text to read is left out. */
export const ABOUT_US: readonly AboutUsEntry[] = [
  { label: 'crm.settings.aboutUs', trigger: 'about-us', type: 'article' },
  { label: 'crm.settings.appAgreement', trigger: 'app', type: 'agreement' },
  { label: 'crm.settings.privacy', trigger: 'app-privacy', type: 'agreement' },
];

/** The first record for that place. A trigger that is one text names every place that occurs in it. */
export function findByTrigger(
  records: readonly ContentRecord[] | null | undefined,
  trigger: string,
): ContentRecord | undefined {
  return records?.find((record) => record.trigger?.includes(trigger));
}
