import { inject, Injectable } from '@angular/core';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { type ShareRequest, ShareService, withoutNullUrl } from './share.service';

/** Hands a text to the phone's share sheet; outside the shell, to the browser's. */
@Injectable({ providedIn: 'root' })
export class NativeShareService extends ShareService {
  private readonly shell = inject(ShellBridge);

  override isAvailable(): boolean {
    return true;
  }

  override share(request: ShareRequest): Promise<unknown> {
    return this.shell.share.share(withoutNullUrl(request));
  }
}
