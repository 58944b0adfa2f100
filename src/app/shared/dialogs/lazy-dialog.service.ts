import { BreakpointObserver, Breakpoints } from '@angular/cdk/layout';
import { inject, Injectable, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { MatDialogConfig } from '@angular/material/dialog';
import { LazyLoadService } from '../../platform/container/lazy-load.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import type { DialogHandle } from '../../ui/dialogs/late-dialog';
import { LazySnackBar } from '../../ui/dialogs/lazy-snack-bar';
import { isComponentRegistry } from '../theme/component-registry';

/** The dialog module fetches a dialog's code only when it is asked for it. */
type FetchedDialog = Promise<Type<unknown> | null>;

/**
 * The dialog service of the ordering screens: it has the seasonal busy picture and the invitation
 * to the app, and opens the ordering dialogs by name. A module provides it as `DialogService`.
 */
@Injectable()
export class LazyDialogService extends DialogService {
  readonly breakpointObserver = inject(BreakpointObserver);
  private readonly lazyLoadService = inject(LazyLoadService);

  /** Whether the screen is a phone's, held upright. */
  mobile = true;

  constructor() {
    super();
    this.setSnackBar(inject(LazySnackBar));
    this.registerLater(() => this.register());

    this.breakpointObserver
      .observe(Breakpoints.HandsetPortrait)
      .pipe(takeUntilDestroyed())
      .subscribe(({ matches }) => (this.mobile = matches));
  }

  override async openLazyDialog(
    key: string,
    data?: object,
    options: MatDialogConfig = {},
  ): Promise<DialogHandle | undefined> {
    try {
      const [component] = await Promise.all([this.fetchDialog(key), this.prepare()]);
      if (component) return this.openDialog(component, data, options);
      console.warn(`WARNING: NO DIALOG ${key}`);
    } catch (error) {
      await this.tellMissingCode(error);
    }
    return undefined;
  }

  override openLazyFullDialog(
    key: string,
    data?: object,
    options: MatDialogConfig = {},
  ): Promise<DialogHandle | undefined> {
    const size = this.mobile
      ? { minWidth: '100vw', height: '100vh' }
      : { maxWidth: '80vw', maxHeight: '80vh' };
    return this.openLazyDialog(key, data, { ...options, ...size });
  }

  private async register(): Promise<void> {
    const [dialogs] = await Promise.all([import('./lazy-dialogs'), this.kit.load()]);
    this.setSuperLoaderComponent(dialogs.SeasonalProgressDialogComponent);
    this.setDownloadAppComponent(dialogs.DownloadAppDialogComponent);
    this.setAlertComponent(dialogs.LoginAlertDialogComponent);
    this.setConfirmComponent(dialogs.LoginConfirmDialogComponent);
    this.setDialogController(this.kit.dialogs!);
  }

  private async fetchDialog(key: string): FetchedDialog {
    const dialogs = await this.lazyLoadService.import('dialog');
    return (isComponentRegistry<FetchedDialog>(dialogs) && dialogs.getComponent(key)) || null;
  }
}
