/*
 * Finds where the guest is, and explains what to do when that fails. Both methods look first to
 * the host at `context.app`, and fall back on the services of the device where the host lacks the
 * function. They don't call each other: the caller subscribes to `measure`, and on null may go on
 * to `explainMissing`.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import type { GeoPosition } from '../../../core/context/directory/directory-state';
import { MemberContext } from '../../../core/context/member/member-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { LocationService } from '../../../platform/device/location/location.service';
import { CrmDialogService } from '../../../shared/member/dialogs/crm-dialog.service';

/** Where the guest is, as the host of the member area knows it, else the device. */
@Injectable({ providedIn: 'root' })
export class LocatorPosition {
  private readonly context = inject(MemberContext);
  private readonly locationService = inject(LocationService);
  private readonly platformService = inject(PlatformService);
  private readonly dialogService = inject(CrmDialogService);
  private readonly t = inject(TranslateService);
  private readonly zone = inject(NgZone);

  /** Yields once: nothing when the position cannot be had. */
  measure(): Observable<GeoPosition | null> {
    // Nothing is asked before somebody subscribes, and each subscription asks anew.
    return new Observable((position) => {
      const host = this.context.app?.externalService;
      // The callback may come from outside Angular's zone; `run` brings it back in, so that the
      // page redraws. A missing position becomes null.
      const answer = (found?: GeoPosition | null) =>
        this.zone.run(() => {
          position.next(found ?? null);
          position.complete();
        });
      // A host that answers with nothing is final: the device isn't tried after it.
      if (host?.getGps) host.getGps(answer);
      else this.locationService.getGps(answer);
    });
  }

  /** Says what is missing. An app leads on to its settings. */
  explainMissing(): void {
    const { app } = this.context;
    // Because of `??`, a host's false stands; the platform is asked only when the host gives no
    // answer.
    const isNative = app?.externalService?.isNative?.() ?? this.platformService.isNative();
    if (!isNative) {
      const message = this.t.instant('crm.locator.store-locator-page.no-gps-msg');
      this.dialogService.showAlert('', message);
      return;
    }
    const message = this.t.instant('crm.locator.store-locator-page.gps-settings-msg');
    const okText = this.t.instant('crm.locator.store-locator-page.open-settings');
    const cancelText = this.t.instant('buttons.cancel');
    this.dialogService.showConfirm('', message, { okText, cancelText }).subscribe((answer) => {
      if (answer !== 'confirm') return;
      if (app?.openSettingsService?.open) app.openSettingsService.open();
      else void this.platformService.openSettingsPage();
    });
  }
}
