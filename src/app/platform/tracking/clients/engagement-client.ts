export type SubscriptionState = 'subscribed' | 'unsubscribed';

/** What the engagement service is told about a member. */
export interface EngagementMember {
  firstName?: string | null;
  lastName?: string | null;
  email?: string | null;
  gender?: string | null;
  phone?: string | null;
}

/** The current user of the browser client. */
export interface EngagementUser {
  setFirstName(name: string): unknown;
  setLastName(name: string): unknown;
  setEmail(email: string): unknown;
  setCountry(country: string): unknown;
  setPhoneNumber(phone: string): unknown;
  setLanguage(language: string): unknown;
  setCustomUserAttribute(key: string, value: unknown, merge?: boolean): boolean;
  setPushNotificationSubscriptionType(state: SubscriptionState): unknown;
  setEmailNotificationSubscriptionType(state: SubscriptionState): unknown;
}

/** The engagement service's browser client, which a script of the host page may put on the window. */
export interface EngagementClient {
  initialize(
    apiKey: string,
    options: {
      baseUrl: string;
      enableLogging: boolean;
      allowUserSuppliedJavascript: boolean;
      contentSecurityNonce?: string;
    },
  ): unknown;
  getUser(): EngagementUser | undefined;
  changeUser(userId: string | number, signature?: string): void;
  logCustomEvent(name: string, properties?: object): unknown;
  automaticallyShowInAppMessages(): unknown;
  openSession(): void;
}

declare global {
  interface Window {
    braze?: EngagementClient;
  }
}
