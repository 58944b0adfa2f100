import { inject, Injectable } from '@angular/core';
import type { InitJson } from '../../core/context/init/init-document';
import { MemberContext } from '../../core/context/member/member-context';
import { PlatformService } from '../../core/shell/platform.service';
import { InstallPrompt } from '../../platform/device/install-prompt.service';
import { globalTessaly } from '../../util/tessaly';

/** Lets a guest put the brand's pages on the home screen. */
@Injectable({ providedIn: 'root' })
export class PwaService {
  private readonly platformService = inject(PlatformService);
  private readonly installPrompt = inject(InstallPrompt);
  private readonly memberContext = inject(MemberContext);

  /** The manifest in use. The first brand's stays for the whole run. */
  manifest?: InitJson['manifest'];

  haveServiceWorker(): boolean {
    return 'serviceWorker' in navigator;
  }

  /** Gives the page the manifest of the init document. */
  setWebManifest(): void {
    if (this.manifest || !this.haveServiceWorker() || this.platformService.isAliApp()) return;
    const { manifest } = globalTessaly();
    const link = document.querySelector<HTMLLinkElement>('#dy-manifest');
    if (!manifest?.scope || !link) return;

    // A manifest in memory has no address that its paths could start from.
    const { origin } = location;
    this.manifest = {
      ...manifest,
      scope: origin + manifest.scope,
      ...(manifest.start_url && { start_url: origin + manifest.start_url }),
    };
    const file = new Blob([JSON.stringify(this.manifest)], { type: 'application/json' });
    link.href = URL.createObjectURL(file);
    this.listen();
  }

  /** Keeps the browser's offer for `promptHome`. */
  listen(): void {
    console.log('listening add to home');
    this.installPrompt.hold();
  }

  /** Makes the browser's offer, which serves once. */
  async promptHome(): Promise<void> {
    const { deferredPrompt } = this.memberContext;
    if (!deferredPrompt) return;
    this.memberContext.deferredPrompt = null;
    await deferredPrompt.prompt?.();
    const choice = await deferredPrompt.userChoice;
    const answer = choice?.outcome === 'accepted' ? 'accepted' : 'dismissed';
    console.log(`User ${answer} the A2HS prompt`);
  }
}
