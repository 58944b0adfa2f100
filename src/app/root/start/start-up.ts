import { inject, Injectable, Injector } from '@angular/core';
import { first } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import type { ContextData, InitJson } from '../../core/context/init/init-document';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { HostTakeover } from '../../platform/container/host-takeover';
import { NotificationService } from '../../platform/device/notification.service';
import { SentryService } from '../../platform/tracking/sentry.service';
import { FirstNavigation } from './first-navigation';

const INSTALLED_APP_KEY = 'INSTALLED_APP';
const BRAND_WORD = 'rondivo';
/** The local value that is missing only on the first start after installation. */
const INSTALLED_MARKER = INSTALLED_APP_KEY + BRAND_WORD;
const FIRST_LANGUAGE = 'zh';

/** The second half of the start: all that needs an init document. It runs again for each one. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly bus = inject(SubscribeService);
  private readonly mainContext = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly notificationService = inject(NotificationService);
  private readonly sentryService = inject(SentryService);
  private readonly firstNavigation = inject(FirstNavigation);
  private readonly injector = inject(Injector);
  private readonly memberContext = injectLater(MemberContext);
  private readonly memberContextManager = injectLater(MemberContextManager);
  private readonly hostTakeover = injectLater(HostTakeover);

  /** Present in the native shell alone. */
  private readonly phoneApp = this.platformService.isNative() ? this.loadPhoneApp() : undefined;

  /** The init document that was published last. */
  document?: InitJson;

  finish(document: InitJson | null): void {
    const context = document?.context;
    if (!context?.brandId) return;

    const memberPublished = this.bus.init();
    this.mainContext.initFromContext();
    // Made here and no sooner: they copy the brand and make their storage key when they are created.
    const memberRestored = this.memberContext().restored;
    this.memberContextManager();
    this.processAppLanguage();
    const isFirst = !this.document;
    this.document = document ?? undefined;
    void Promise.allSettled([memberPublished, memberRestored]).then(() => {
      if (isFirst && this.platformService.isSDK()) void this.hostTakeover().checkContainerMember();
      if (isFirst && window.walletBridge) this.signInByWallet().catch(() => undefined);
      this.firstNavigation.begin();
    });

    this.setAppSchemes(context);
    this.processsedFromAppstore();
    void this.phoneApp?.then((phoneApp) => phoneApp.takeContext(context));
    this.initSentry(context);
    this.handleConsoleInfo();
  }

  /** Some brands have their chat wait on every page. It comes last, as few guests need it. */
  startChat(): void {
    this.bus
      .getObservable('firstLoadEmbeddedContext')
      .pipe(first((document) => !!document?.context?.config?.data?.enabledChatbotInApp))
      .subscribe(() => void this.loadChat());
  }

  /** Comes after the first page. Where it doesn't, tabs keep the host page's title. */
  async nameTabs(): Promise<void> {
    const file = await import('./page-title').catch(() => null);
    if (file) this.injector.get(file.PageTitle).follow();
  }

  private async loadChat(): Promise<void> {
    const { ChatService } = await import('../../shared/chat/chat.service');
    this.injector.get(ChatService).wait();
  }

  private async loadPhoneApp() {
    const { PhoneApp } = await import('../phone/phone-app');
    return this.injector.get(PhoneApp);
  }

  private async signInByWallet(): Promise<void> {
    const { WalletSignIn } = await import('../../engine/login/wallet-sign-in');
    await this.injector.get(WalletSignIn).begin();
  }

  /** The first start after installation is in Chinese, whatever the brand's language. */
  private processAppLanguage(): void {
    if (this.configService.getLocal(INSTALLED_MARKER)) return;
    const memberContext = this.memberContext();
    this.bus.next('language', FIRST_LANGUAGE);
    void this.mainContext.save();
    // Saved any sooner, an empty record would replace one that is still being read.
    void memberContext.restored.then(() => memberContext.save());
    const place = this.mainContext.brand ? memberContext.brand : memberContext.court;
    void this.notificationService.subscribeGlobalTopic(
      BRAND_WORD,
      FIRST_LANGUAGE,
      place?.languages,
    );
  }

  private setAppSchemes({ domain }: ContextData): void {
    const origin = domain?.[`${this.platformService.getNativePlatform()}Scheme`];
    if (origin && this.platformService.isNative()) this.mainContext.appSchemesOrigin = origin;
  }

  private processsedFromAppstore(): void {
    this.configService.setLocal(INSTALLED_MARKER, true);
  }

  private initSentry({ config }: ContextData): void {
    const dsn = config?.data?.app?.appSentryDsn;
    if (dsn && this.platformService.isNative()) void this.sentryService.init(dsn);
  }

  private handleConsoleInfo(): void {
    if (this.configService.isPrd() || this.platformService.isNative())
      console.log = () => undefined;
  }
}
