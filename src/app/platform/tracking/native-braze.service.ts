/*
 * Passes engagement calls on to the `appboy` plugin of the shell bridge. Several overrides wrap
 * their positional arguments in one options object, whose keys are the names the plugin receives.
 * Each returns what the plugin returns and catches nothing, so a failed plugin call is for the
 * caller to handle.
 */
import { inject, Injectable } from '@angular/core';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { BrazeService } from './braze.service';
import type { EngagementMember, SubscriptionState } from './clients/engagement-client';

/** Talks to the engagement service's phone client. Outside the shell its plugin only warns. */
@Injectable({ providedIn: 'root' })
export class NativeBrazeService extends BrazeService {
  private readonly appboy = inject(ShellBridge).appboy;

  override requestPermissions() {
    return this.appboy.requestPermissions();
  }

  override registerForRemoteNotifications() {
    return this.appboy.registerForRemoteNotifications();
  }

  /**
   * `Event` is the caller's claim about the payload; nothing here checks what the plugin delivers.
   */
  override addListener<Event>(event: string, callback: (event: Event) => void) {
    return this.appboy.addListener(event, callback);
  }

  /**
   * The token goes over bare, not wrapped in an object as the user id or the language is.
   */
  override setRegisteredPushToken(token: string) {
    return this.appboy.setRegisteredPushToken(token);
  }

  override changeUser(userId: string | number) {
    return this.appboy.changeUser({ userId });
  }

  override setStringCustomUserAttribute(key: string, value: string) {
    return this.appboy.setStringCustomUserAttribute({ key, value });
  }

  override setPushNotificationSubscriptionType(subscriptionState: SubscriptionState) {
    return this.appboy.setPushNotificationSubscriptionType({ subscriptionState });
  }

  override setEmailNotificationSubscriptionType(subscriptionState: SubscriptionState) {
    return this.appboy.setEmailNotificationSubscriptionType({ subscriptionState });
  }

  override setAppboyMember(member: EngagementMember) {
    // A "name" with digits is a phone or card number, and no way to greet anybody.
    const name = (text?: string | null) => (text && !this.containsNumber(text) ? text : '');
    // Every field gets a value: a first name such as "91234567" is sent as '', a missing email or
    // phone as ''. An empty gender also becomes 'o', because `||` replaces empty text where `??`
    // would keep it. The country comes from this service, not from the member.
    return this.appboy.setAppboyMember({
      firstName: name(member.firstName),
      lastName: name(member.lastName),
      email: member.email ?? '',
      gender: member.gender || 'o',
      country: this.country,
      phoneNumber: member.phone ?? '',
    });
  }

  override setLanguage(language: string) {
    return this.appboy.setLanguage({ language });
  }

  override logCustomEvent(eventName: string, properties?: object) {
    return this.appboy.logCustomEvent({ eventName, properties });
  }
}
