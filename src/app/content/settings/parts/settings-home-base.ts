import { Directive, inject, type OnDestroy, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DataService } from '../../../core/backend/data.service';
import { underOverlay } from '../../../member';
import {
  type AppLinkListener,
  NativeAppListenerService,
} from '../../../platform/container/native/native-app-listener.service';
import { NotificationService } from '../../../platform/device/notification.service';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ABOUT_US, type AboutUsEntry, type ContentRecord, findByTrigger } from './about-us';

/** What every edition's settings do: the notification switch, the languages, the texts to read. */
@Directive()
export abstract class SettingsHomeBase
  extends CrmBasePage
  implements OnInit, OnDestroy, AppLinkListener
{
  private readonly notificationService = inject(NotificationService);
  private readonly nativeAppListener = inject(NativeAppListenerService);
  private readonly coreDataService = inject(DataService);

  readonly languages = (this.context.brand ?? this.context.court)?.languages ?? [];
  readonly version = this.versionText();
  agreements: readonly ContentRecord[] = [];
  articles: readonly ContentRecord[] = [];
  /** The entries that have a text to read. */
  aboutUsContent: readonly AboutUsEntry[] = [];
  /** Whether the phone lets this app notify. */
  toNotify = false;
  readonly appListenerlistenerId = this.nativeAppListener.setAppLinkListener(this);

  override ngOnInit(): void {
    super.ngOnInit();
    this.agreements = this.coreContext.agreements ?? [];
    this.loadArticles();
    if (this.platformService.isNative()) this.setNofiy();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.nativeAppListener.unsubscribe(this.appListenerlistenerId);
  }

  /** The guest may come back from the phone's settings. */
  onAappStateChange(): void {
    if (this.platformService.isNative()) this.setNofiy();
  }

  getItem(type: string, trigger: string): ContentRecord | undefined {
    if (type === 'agreement') return findByTrigger(this.coreContext.agreements, trigger);
    return type === 'article' ? findByTrigger(this.articles, trigger) : undefined;
  }

  shouldDisplay({ type, trigger }: AboutUsEntry): boolean {
    const records = { agreement: this.agreements, article: this.articles }[type];
    return !!findByTrigger(records, trigger);
  }

  /** Opens the text as a further dialog where the settings are one, else as the next page. */
  goToInfo({ type, trigger }: AboutUsEntry): void {
    const path = `info/${type}/${trigger}`;
    const extras = { state: { item: this.getItem(type, trigger) }, queryParams: { back: true } };
    if (this.coreRoutingService.isAux()) {
      const settings = `crm/brand/${this.context.brandId}/settings`;
      this.coreRoutingService.navigateModal(`${settings}/${path}`, {}, extras);
    } else {
      void this.router.navigate([path], { ...extras, relativeTo: this.route });
    }
  }

  /** Only the phone's own settings can change the permission. */
  switchNotifications(): void {
    const question = this.t.instant('crm.settings.change-permission');
    this.showConfirm(question, '').subscribe(async (answer) => {
      if (answer !== 'confirm') return;
      await this.platformService.openSettingsPage();
      this.setNofiy();
    });
  }

  /** Reads the permission anew. */
  setNofiy(): void {
    try {
      this.notificationService.hasPermission((granted) => (this.toNotify = granted));
    } catch {
      // A shell without this function leaves the switch as it is.
    }
  }

  private loadArticles(): void {
    const { brandId } = this.context;
    this.coreDataService
      .get<ContentRecord[]>('/api/v1/store/article.json', { brandId }, true)
      .pipe(underOverlay(this), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (articles) => {
          this.articles = articles;
          this.aboutUsContent = ABOUT_US.filter((entry) => this.shouldDisplay(entry));
        },
        error: () => undefined,
      });
  }

  private versionText(): string {
    const version = this.platformService.getVersion();
    return version && !this.configService.isPrd() ? `u${version}` : version;
  }
}
