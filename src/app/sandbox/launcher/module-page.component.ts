/*
 * Shows the launcher and carries out its rows: open() logs the name, runs the callback if there is
 * one, then goes to the address. Some rows call back into the page, through goDialog(),
 * goQRScanner() or a service it inherits, so these members have to stay public. The sign-in button
 * arrives on its own after the start, and its field is undefined until then.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, type OnInit, type Type } from '@angular/core';
import { openWindow } from '../../core/shell/outside-links';
import { LoginSharedModule } from '../../shared/barrels/login-shared.module';
import { QrCodeComponent } from '../../shared/qr/qr-code.component';
import { BasePage } from '../../ui/base-page';
import { AnimationModule } from '../animation/animation.module';
import { addressOn, scanLink, TEST_SETTINGS } from '../test-settings';
import { LAUNCHER_ROWS, type LauncherRow } from './launcher-rows';

const CONTEXT_FIELDS = ['form', 'config', 'ads', 'featuredItems'];
/**
 * Not anchored, so it also finds an address inside a longer text. The host needs a dot followed by
 * two to four small letters, so a bare localhost with a port does not match.
 */
const WEB_ADDRESS = /https?:\/\/(www\.)?[-\w@:%.+~#=]{2,256}\.[a-z]{2,4}\b[-\w@:%+.~#?&/=]*/;

/** The way to every test page, with samples of what the pages share. */
@Component({
  selector: 'app-module-page',
  imports: [AnimationModule, LoginSharedModule, NgComponentOutlet, QrCodeComponent],
  templateUrl: './module-page.component.html',
  styleUrl: './module-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModulePageComponent extends BasePage implements OnInit {
  protected readonly rows = LAUNCHER_ROWS;
  protected readonly demoUrl = scanLink(TEST_SETTINGS.settingStoreId);
  protected readonly selfUrl = location.href;
  /**
   * The URL constructor throws on text that is not an absolute address, so one bad host in the
   * settings would keep the page from being constructed.
   */
  protected readonly deployments = TEST_SETTINGS.deployments.map((host) => {
    const address = new URL(addressOn(host, `/test/module/store/${TEST_SETTINGS.id}`));
    return { address: address.href, name: address.hostname };
  });
  /** Signs in with the Halcyra programme. */
  protected signInButton?: Type<unknown>;

  override ngOnInit(): void {
    super.ngOnInit();
    console.log('Module Test Loaded');
    void this.loadSignInButton();
  }

  protected backClicked(): void {
    console.log('custom back clicked');
  }

  protected open(row: LauncherRow): void {
    console.log(row.name);
    const { path, queryParams, context, newWindow, run } = row;
    run?.(this);
    if (!path) return;
    // Kept as a function because loadContext() takes it as a callback, while a row without a
    // context calls it at once.
    const go = () => void this.router.navigate([path], { queryParams });
    // "Go App Home" ends in the first branch, "Go China Network Test" in the second and "Go
    // Layout" in the third. The context is copied, so the object handed over is not the one in the
    // shared row.
    if (newWindow) openWindow(path);
    else if (context) this.contextManager.loadContext(CONTEXT_FIELDS, { ...context }, false, go);
    else go();
  }

  /** Two dialogs, the second above the first, which stays open when it answers. */
  goDialog(): void {
    const size = { minWidth: '700px', minHeight: '700px', height: '700px' };
    const show = (result: unknown) => this.dialogService.showToast(JSON.stringify(result));
    this.dialogService.openAux(
      'test/dialog/aux1',
      { p1: 'V1', p2: 'V2' },
      { autoClose: false, state: size },
      (result) => {
        // The first answer is shown before the second dialog opens, and the answer of the second
        // goes through the same `show`.
        show(result);
        this.dialogService.openAux('test/dialog/aux2', {}, {}, show);
      },
    );
  }

  goQRScanner(): void {
    const input = { submitRegex: WEB_ADDRESS };
    this.dialogService.openAux<{ result: string }>(
      'directory/qr-code-scanner',
      input,
      {},
      ({ result }) => alert(result),
    );
  }

  private async loadSignInButton(): Promise<void> {
    // Imported on demand, so the member code is not needed for the page itself to start.
    // ngOnInit() does not wait for it.
    const { loadHalcyraLoginButton } = await import('../../member');
    this.signInButton = await loadHalcyraLoginButton();
  }
}
