import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationError, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { isMissingScript, NO_CONNECTION } from '../../ui/failure';
import { whenStaying } from '../../util/page/leaving';
import { KeyTableLoader } from './key-table-loader';

/**
 * What happens when a piece of the application itself does not arrive. Where a page shows, the
 * guest stays on it and is told. Else the start has failed, and the splash page offers to reload.
 */
@Injectable({ providedIn: 'root' })
export class LoadFailures {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly translate = inject(TranslateService);
  private readonly bus = inject(SubscribeService);
  private readonly dialogService = inject(DialogService);

  /** There is no first page to show, or no texts to show it with. */
  startFailed = false;

  constructor() {
    // Router and translations put back meanwhile what they had before.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationError),
        filter(({ error }) => isMissingScript(error)),
        takeUntilDestroyed(),
      )
      .subscribe(({ url }) => void whenStaying().then(() => this.onMissingScript(url)));
    inject(KeyTableLoader)
      .failures.pipe(takeUntilDestroyed())
      .subscribe((language) => void whenStaying().then(() => this.onMissingTexts(language)));
  }

  private get showsPage(): boolean {
    return !!this.router.lastSuccessfulNavigation();
  }

  private onMissingScript(address: string): void {
    if (this.showsPage) return this.tell();
    // The router has gone back to "/", which knows nothing of the guest's table.
    this.location.replaceState(address);
    this.failStart();
  }

  private onMissingTexts(language: string): void {
    // Before the init document the language is a guess, and will be asked for again.
    if (language !== this.bus.get('language') || !this.bus.get('firstLoadEmbeddedContext')) return;
    const former = this.translate.getCurrentLang();
    if (!this.showsPage || !former || !this.translate.getTranslations(former)) {
      return this.failStart();
    }
    this.bus.next('language', former);
    this.tell();
  }

  private tell(): void {
    this.dialogService.showError(NO_CONNECTION);
  }

  private failStart(): void {
    this.startFailed = true;
    this.dialogService.dismissPreLoader();
  }
}
