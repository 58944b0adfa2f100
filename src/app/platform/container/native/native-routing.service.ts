import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { AppSettings } from '../../../core/context/settings';
import { MemberContext } from '../../../core/context/member/member-context';
import { injectLater } from '../../../core/inject-later';
import { appendQuery } from '../../navigation/address';
import { RoutingService } from '../../navigation/routing.service';
import { orderingAppUrl } from '../../navigation/targets/ordering-app-url';
import { HostTakeover } from '../host-takeover';
import { ContainerMember } from '../links/container-member';
import { NativeAppListenerService } from './native-app-listener.service';
import { NativeContainerService } from './native-container.service';
import type { ClosedData, SdkBrowserOptions, SdkMember } from './sdk-records';

const WALLET_PROTOCOL = 'mpay://';
const DOWNLOAD_APP_LINK = 'rdvohkdownloadapp=true&requireMember';

/**
 * Routing for both roles of the phone app. As the host app it opens ordering in the container; as
 * the ordering web app inside the container it closes it and reports what happened.
 */
@Injectable({ providedIn: 'root' })
export class NativeRoutingService extends RoutingService {
  private static clearCacheRequested = false;

  private readonly configService = inject(ConfigService);
  private readonly translate = inject(TranslateService);
  private readonly container = inject(NativeContainerService);
  private readonly appListeners = injectLater(NativeAppListenerService);
  private readonly memberContext = injectLater(MemberContext);
  private readonly hostTakeover = injectLater(HostTakeover);
  private readonly containerMember = injectLater(ContainerMember);

  /** Has the next container fetch its menus past every cache. */
  static setClearCache(requested: boolean): void {
    NativeRoutingService.clearCacheRequested = requested;
  }

  static getClearCache(): boolean {
    return NativeRoutingService.clearCacheRequested;
  }

  override canOpenSdkBrowser(given: SdkBrowserOptions, open = true): boolean {
    const options = { ...given, toDineinSpot: given.mode === 'dinein' };
    const url = this.generateSdkUrl(options);
    const isHostApp = this.platformService.isNative() && !this.platformService.isSDK();
    if (!this.switches.useSdkForOrderingInApp || !isHostApp || !this.getByodDomain() || !url) {
      return false;
    }
    if (open) {
      this.openBrowser({
        ...options,
        url: url.includes('locale=') ? url : appendQuery(url, `locale=${this.language}`),
        member: { ...this.sdkMember(), ...options.member },
        ...(!this.configService.isPrd() && { debug: true }),
      });
    }
    return true;
  }

  /** Opens `url` in the container, outside the shell in the in-app browser. */
  openBrowser(options: SdkBrowserOptions): void {
    if (!options.url) return;
    if (!this.platformService.isNative()) return void this.container.openBrowser(options);

    // Answered when the container closes.
    void this.bridge.core.getFinishData<ClosedData>({}).then(this.appListeners().getFinishData);
    const { externalProtocols, addPaddingProtocols, exitUniversalLinks } = this.switches;
    void this.container.openBrowser({
      ...options,
      externalProtocols: [WALLET_PROTOCOL, ...(externalProtocols ?? [])],
      addPaddingProtocols: addPaddingProtocols ?? [],
      exitUniversalLinks: [DOWNLOAD_APP_LINK, ...(exitUniversalLinks ?? [])],
    });
    NativeRoutingService.setClearCache(false);
  }

  /** Closes the container, handing back the guest's contact and a member who signed in inside it. */
  override async finish(given: ClosedData = {}): Promise<void> {
    const { guestEmail, guestPhone } = this.hostTakeover();
    // The container closes whatever becomes of the stored member.
    const byodMemberStr = await this.takeKeptMember().catch(() => undefined);
    const closedData = {
      ...given,
      guestEmail,
      guestPhone,
      ...(byodMemberStr && { byodMemberStr }),
    };
    this.containerMember().markClosed();
    await this.bridge.core.finish({ closedData });
  }

  /** Closes the container with nothing but the given record. */
  dismiss(closedData: ClosedData = {}): void {
    this.containerMember().markClosed();
    void this.bridge.core.dismiss({ closedData });
  }

  exit(): void {
    void this.bridge.app.exitApp();
  }

  override openExternalUrl(url: string | null | undefined): void {
    // A browser would fetch the plugin's fallback first, and Safari then opens no window any more.
    if (!this.platformService.isNative()) super.openExternalUrl(url);
    else if (url) void this.bridge.core.openExternalUrl({ url });
  }

  override dismissPreLoader(): void {
    super.dismissPreLoader();
    this.hideSplashScreen();
  }

  /** The address of a page of the ordering web app; empty when there is none. */
  private generateSdkUrl(options: SdkBrowserOptions): string {
    if (options.url) return options.url;
    const domain = this.getByodDomain();
    const brandId = options.brandId || this.context.brandId;
    return domain ? orderingAppUrl(domain, { ...options, brandId }) : '';
  }

  private get switches(): AppSettings {
    return this.context.config?.data?.app ?? {};
  }

  private get language(): string {
    return this.context.userLang;
  }

  private sdkMember(): SdkMember {
    const memberContext = this.memberContext();
    const { member } = memberContext;
    const { sdkClosedData } = this.switches;
    const platform = this.platformService.getNativePlatform();
    return {
      name: member?.name ?? '',
      email: member?.email ?? '',
      phone: member?.phone ?? '',
      sessionId: this.configService.getSessionId() || member?.sessionId || '',
      language: this.language,
      deviceId: this.configService.getDeviceId(),
      universalLink: this.context.domain?.[`${platform}UniversalLink`] ?? '',
      isGuest: !memberContext.isMember(),
      clearCache: NativeRoutingService.getClearCache(),
      ...(sdkClosedData && { closedData: JSON.stringify(sdkClosedData) }),
    };
  }

  /** The JSON text of the member who signed in here, once, and only while he is still signed in. */
  private async takeKeptMember(): Promise<string | undefined> {
    const kept = this.memberContext().isMember() ? await this.containerMember().getKept() : null;
    await this.hostTakeover().saveByodMember(null);
    return kept ? JSON.stringify(kept) : undefined;
  }
}
