import { Injectable } from '@angular/core';

/** The push-notification role, as far as a browser can play it too. */
export interface PushNotifications {
  hasPermission(callback: (granted: boolean) => void): void;
  /** Tells the back end the device's push token for the signed-in member. */
  registerPushToken(token: string | null): Promise<void>;
  subscribeGlobalTopic(
    brandId?: string | number | null,
    language?: string,
    languages?: readonly unknown[],
  ): Promise<void>;
  subscribeTopic(topic: string): void;
  register(onToken?: PushCallback, onNotification?: PushCallback, onAction?: PushCallback): void;
}

export type PushCallback = (event: unknown) => void;

/** A browser gets no push notifications. At run time this is a `NativeNotificationService`. */
@Injectable({ providedIn: 'root' })
export class NotificationService implements PushNotifications {
  readonly hasPermission: PushNotifications['hasPermission'] = (callback) => callback(false);
  readonly registerPushToken: PushNotifications['registerPushToken'] = () => Promise.resolve();
  readonly subscribeGlobalTopic: PushNotifications['subscribeGlobalTopic'] = () =>
    Promise.resolve();
  readonly subscribeTopic: PushNotifications['subscribeTopic'] = () => undefined;
  readonly register: PushNotifications['register'] = () => undefined;
}
