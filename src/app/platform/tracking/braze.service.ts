import { Injectable } from '@angular/core';
import { getCspNonce } from '../../util/page/csp-nonce';
import type {
  EngagementClient,
  EngagementMember,
  EngagementUser,
  SubscriptionState,
} from './clients/engagement-client';

/** The browser client acts at once; the phone's client answers through the shell's bridge. */
type Done = void | Promise<unknown>;

/**
 * Tells the customer-engagement service about members and what they do, through its browser client.
 * Until `init` has started that client, every operation does nothing.
 */
@Injectable({ providedIn: 'root' })
export class BrazeService {
  static isinited = false;

  readonly getCspNonce = getCspNonce;

  private get client(): EngagementClient | undefined {
    return this.isAvailable() ? window.braze : undefined;
  }

  /** The country of the loaded brand. */
  protected get country(): string {
    return window.tessaly?.context?.country ?? '';
  }

  init(apiKey: string | undefined, baseUrl: string | undefined): void {
    if (!apiKey || !baseUrl || !window.braze || this.isAvailable()) return;
    window.braze.initialize(apiKey, {
      baseUrl,
      enableLogging: false,
      allowUserSuppliedJavascript: false,
      contentSecurityNonce: getCspNonce(),
    });
    BrazeService.isinited = true;
  }

  isAvailable(): boolean {
    return BrazeService.isinited;
  }

  getUser(): EngagementUser | null {
    return this.client?.getUser() ?? null;
  }

  /** Asks the guest to allow push messages. Only the phone has them. */
  requestPermissions(): Promise<{ receive?: string } | null | undefined> {
    return Promise.resolve(null);
  }

  registerForRemoteNotifications(): Promise<unknown> {
    return Promise.resolve(null);
  }

  /** Listens to the phone's in-app messages. */
  addListener<Event>(event: string, callback: (event: Event) => void): Done;
  addListener(): Done {
    // A browser shows no such messages.
  }

  setRegisteredPushToken(token: string): Done;
  setRegisteredPushToken(): Done {
    // A browser has no push token.
  }

  changeUser(userId: string | number, signature?: string): Done {
    this.client?.changeUser(userId, signature);
  }

  setStringCustomUserAttribute(key: string, value: string): Promise<unknown> {
    return Promise.resolve(this.getUser()?.setCustomUserAttribute(key, value) ?? null);
  }

  setCustomUserAttribute(key: string, value: unknown, merge?: boolean): boolean {
    return this.getUser()?.setCustomUserAttribute(key, value, merge) ?? false;
  }

  setPushNotificationSubscriptionType(state: SubscriptionState): Done {
    this.getUser()?.setPushNotificationSubscriptionType(state);
  }

  setEmailNotificationSubscriptionType(state: SubscriptionState): Done {
    this.getUser()?.setEmailNotificationSubscriptionType(state);
  }

  /** Hands over the member's profile. */
  setAppboyMember(member: EngagementMember): Done {
    const user = this.getUser();
    if (!user) return;
    user.setFirstName(member.firstName ?? '');
    user.setLastName(member.lastName ?? '');
    user.setEmail(member.email ?? '');
    user.setCountry(this.country);
    user.setPhoneNumber(member.phone ?? '');
  }

  setLanguage(language: string): Done {
    this.getUser()?.setLanguage(language);
  }

  logCustomEvent(name: string, properties?: object): Done {
    if (name) this.client?.logCustomEvent(name, properties);
  }

  automaticallyShowInAppMessages(): void {
    this.client?.automaticallyShowInAppMessages();
  }

  openSession(): void {
    this.client?.openSession();
  }

  containsNumber(text: string | null | undefined): boolean {
    return /\d/.test(text ?? '');
  }
}
