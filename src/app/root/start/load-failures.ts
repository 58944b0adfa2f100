import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter, first } from 'rxjs';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { hasOutletPart } from '../../platform/navigation/address';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { isMissingScript } from '../../ui/failure';
import { whenStaying } from '../../util/page/leaving';
import { KeyTableLoader } from './key-table-loader';
import { PageRenewal, type WantedPage } from './page-renewal';

/** The card issuer's step would go with the page: the guest first hears that it could not open. */
const ISSUERS_STEP = /\/secure-verify\b/;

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
  private readonly renewal = inject(PageRenewal);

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
      .subscribe(({ url, error }) => {
        const { extras, trigger } = this.router.currentNavigation()!;
        const isStep = trigger === 'popstate';
        const wanted = {
          address: url,
          state: extras.state,
          replaces: isStep || !!extras.replaceUrl,
        };
        // While the guest pays, the overlay leaves him nothing but a step in the history.
        const isPaying = isStep && !!this.dialogService.superLoader;
        void whenStaying().then(() => this.onMissingScript(error, wanted, isPaying));
      });
    DialogService.missingCodeHandler = (error) => this.renewal.load(error);
    inject(KeyTableLoader)
      .failures.pipe(takeUntilDestroyed())
      .subscribe((language) => void whenStaying().then(() => this.onMissingTexts(language)));
  }

  private get showsPage(): boolean {
    return !!this.router.lastSuccessfulNavigation();
  }

  private async onMissingScript(
    error: unknown,
    wanted: WantedPage,
    isPaying: boolean,
  ): Promise<void> {
    const { address } = wanted;
    if (!this.showsPage) return this.onMissingFirstPage(address);
    if (ISSUERS_STEP.test(address)) return this.tell(() => void this.renewal.load(error));
    const page = hasOutletPart(address) ? undefined : wanted;
    if (isPaying || !(await this.renewal.load(error, page))) this.tell();
  }

  private onMissingFirstPage(address: string): void {
    const former = this.renewal.takeFormerPage();
    if (former) {
      this.router.events
        .pipe(first((event) => event instanceof NavigationEnd))
        .subscribe(() => this.tell());
      return void this.router.navigateByUrl(former, { replaceUrl: true });
    }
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

  private tell(onRead?: () => void): void {
    this.dialogService.superloading(false);
    this.dialogService.showAlert('', this.translate.instant('global.network-error'), onRead);
  }

  private failStart(): void {
    this.startFailed = true;
    this.dialogService.dismissPreLoader();
  }
}
