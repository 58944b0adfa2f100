import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { onSignOut } from '../../core/context/member/sign-outs';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { RoutingService } from '../../platform/navigation/routing.service';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { globalContext } from '../../util/tessaly';
import { WIDGET_ID, widgetConfig, widgetLanguage } from './widget-config';

/**
 * The live chat: an outside widget on the page or, from a phone app that has an ordering browser, the
 * brand's chat page in that.
 */
@Injectable({ providedIn: 'root' })
export class ChatService {
  readonly translateService = inject(TranslateService);
  readonly routingService = inject(RoutingService);
  private readonly shell = inject(ShellBridge);
  private readonly configService = injectLater(ConfigService);
  private readonly memberContext = injectLater(MemberContext);

  readonly chatbotScriptId = 'chatbot-script-id';

  private waits = false;

  constructor() {
    // It would go on with the conversation of whoever has left.
    onSignOut(() => {
      this.rmChatBot();
      if (this.waits) this.wait();
    });
  }

  /** Has the widget wait on every page from now on, closed. One that was opened stays open. */
  wait(): void {
    this.waits = true;
    if (!document.getElementById(this.chatbotScriptId)) this.init();
  }

  /** Configures the widget for the present user and language, and loads it. */
  init(state = 'close', headerVisible = 'true'): void {
    const config = widgetConfig({
      brand: globalContext().brand,
      inApp: this.isInApp(),
      production: this.configService().isPrd(),
      language: this.translateService.getCurrentLang(),
      state,
      headerVisible,
      userId: this.userId(),
      query: (name) => this.getParameterByName(name),
    });
    const publish = () => (window.SSconfigwidget = config);
    publish();
    const { script } = BUILD_SETTINGS.chat;
    // Once more after the load, because the script may have put its defaults there.
    if (script) this.configService().loadScript(script, publish, { id: this.chatbotScriptId });
  }

  open(): void {
    const opensInContainer =
      this.isInApp() &&
      !globalContext().config?.data?.app?.disabledLinkOpenInApp &&
      this.routingService.canOpenSdkBrowser({ url: this.getChatbotUrl() });
    if (!opensInContainer) this.openHere();
  }

  /** Opens the widget on this very page, also in the app. */
  openHere(): void {
    if (document.getElementById(WIDGET_ID)) {
      document.querySelector<HTMLElement>(`#${WIDGET_ID} div.sc-closed-icon`)?.click();
    } else {
      this.init('open');
    }
  }

  /** Calls back when the user closes the widget. False while the widget is not drawn yet. */
  listenClose(callback: () => void): boolean {
    const closeControl = document.querySelector(`#${WIDGET_ID} .sc-header`)?.children.item(1);
    closeControl?.addEventListener('click', () => callback());
    return !!closeControl;
  }

  /** Takes the widget off the page; the next `init` loads it anew. */
  rmChatBot(): void {
    this.configService().unloadScript(BUILD_SETTINGS.chat.script);
    document.getElementById(WIDGET_ID)?.remove();
  }

  /** The brand's chat page, for the present member and language. */
  getChatbotUrl(): string {
    const { domain, brandId } = globalContext();
    const host = domain?.name || location.origin;
    const origin = host.startsWith('http') ? host : `https://${host}`;
    const uid = this.memberId();
    const query = new URLSearchParams({
      default_lang: widgetLanguage(this.translateService.getCurrentLang()),
      ...(uid && { uid }),
      t: String(Date.now()),
    });
    return `${origin}/home/brand/${brandId}/chatbot?${query}`;
  }

  /** A parameter of the address's query: null when absent, "" when it has no value. */
  getParameterByName(name: string, address = location.href): string | null {
    return new URLSearchParams(/\?[^#]*/.exec(address)?.[0]).get(name);
  }

  private isInApp(): boolean {
    return this.shell.isNativePlatform() || PlatformService.isSDK();
  }

  /**
   * Whose conversation opens. In the app the address's `uid` is our own; in a browser anybody can
   * have written it, so there it never overrules a signed-in member.
   */
  private userId(): string | undefined {
    const linked = this.getParameterByName('uid');
    const own = this.shell.isNativePlatform() ? '' : this.memberId();
    const id = this.isInApp() ? linked || own : own || linked;
    return id && id !== 'null' ? id : undefined;
  }

  private memberId(): string {
    const context = this.memberContext();
    return context.isMember() ? String(context.member?.backendId || context.member?.id || '') : '';
  }
}
