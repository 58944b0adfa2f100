import { Injectable } from '@angular/core';

export interface ShareRequest {
  title?: string;
  text?: string;
  url?: string | null;
  /** The title of the share sheet. */
  dialogTitle?: string;
}

/** Hands a text to the browser's share function. At run time this is a `NativeShareService`. */
@Injectable({ providedIn: 'root' })
export class ShareService {
  isAvailable(): boolean {
    return 'canShare' in navigator;
  }

  /** Rejects when the guest cancels or sharing is refused. */
  share(request: ShareRequest): Promise<unknown> {
    return navigator.share(withoutNullUrl(request));
  }
}

/** A browser would share null as a link to the page "null". */
export function withoutNullUrl({ url, ...texts }: ShareRequest) {
  return url ? { ...texts, url } : texts;
}
