import { inject, Injectable, NgZone } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { RoutingService } from '../../platform/navigation/routing.service';
import type { AlertAnswer } from '../../ui/dialogs/dialog-data';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { VersionGate } from './version-gate';

/** The phone's back button: closes a dialog, leaves a page, and at last offers to quit. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly zone = inject(NgZone);
  private readonly bridge = inject(ShellBridge);
  private readonly translate = inject(TranslateService);
  private readonly routingService = inject(RoutingService);
  private readonly dialogService = inject(DialogService);
  private readonly versionGate = inject(VersionGate);

  private showingExitAlert = false;

  listenNativeBack(): void {
    void this.bridge.app.addListener('backButton', () => this.zone.run(() => this.pressed()));
  }

  private pressed(): void {
    if (this.versionGate.isRequiredUpdate) return;
    if (!this.routingService.isAux() && this.routingService.isRoot()) this.confirmExit();
    else this.routingService.back();
  }

  private confirmExit(): void {
    if (this.showingExitAlert) return;
    this.showingExitAlert = true;
    const onAnswer = (answer: AlertAnswer) => {
      this.showingExitAlert = false;
      if (answer === 'confirm') void this.bridge.app.exitApp();
    };
    const title = this.translate.instant('global.exit-app');
    const message = this.translate.instant('global.exit-app-msg');
    this.dialogService.showAlert(title, message, onAnswer, true, true);
  }
}
