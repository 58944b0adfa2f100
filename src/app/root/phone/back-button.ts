import { inject, Injectable, Injector, NgZone } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { RoutingService } from '../../platform/navigation/routing.service';
import type { AlertAnswer } from '../../ui/dialogs/dialog-data';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { SpinnerDialogComponent } from '../../ui/dialogs/spinner-dialog.component';
import { VersionGate } from './version-gate';

/**
 * The phone's back button: closes a message, a sheet or a dialog, leaves a page, and at last offers to quit. The
 * container is then closed instead, which hands back who has signed in there.
 */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly zone = inject(NgZone);
  private readonly injector = inject(Injector);
  private readonly bridge = inject(ShellBridge);
  private readonly translate = inject(TranslateService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly dialogService = inject(DialogService);
  private readonly versionGate = inject(VersionGate);

  private showingExitAlert = false;

  listenNativeBack(): void {
    void this.bridge.app.addListener('backButton', () => this.zone.run(() => this.pressed()));
  }

  private pressed(): void {
    const { routingService } = this;
    if (this.versionGate.isRequiredUpdate) return;
    if (this.dialogService.closeMessage(SpinnerDialogComponent)) return;
    if (document.querySelector('mat-bottom-sheet-container')) return void this.closeSheet();
    const isPage = !routingService.isAux();
    const isContainer = this.platformService.isSDK();
    if (isPage && isContainer && !routingService.canStepBack()) void routingService.finish();
    else if (isPage && !isContainer && routingService.isRoot()) this.confirmExit();
    else routingService.leave();
  }

  /** Its code is there already, but came with the sheet: no start of the app waits for it. */
  private async closeSheet(): Promise<void> {
    const { MatBottomSheet } = await import('@angular/material/bottom-sheet');
    this.injector.get(MatBottomSheet).dismiss();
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
