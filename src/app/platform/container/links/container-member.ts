import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import { StorageService } from '../../../core/backend/storage/storage.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { parseJson } from '../../../util/parse-json';
import { NativeContainerService } from '../native/native-container.service';
import type { ClosedData, DeeplinkMember } from '../native/sdk-records';
import { readMemberText } from './link-text';

const OPENED_KEY = 'containerOpened';

/**
 * The two members that the container knows: the host app's, and the one who signed in here and is
 * kept until he is handed back. A return from a payment page is a new page load, so he is kept in
 * storage.
 */
@Injectable({ providedIn: 'root' })
export class ContainerMember {
  private readonly context = inject(SubscribeService);
  private readonly configService = inject(ConfigService);
  private readonly storageService = inject(StorageService);
  private readonly container = inject(NativeContainerService);

  /** Whether this page load is the first since the container opened. True only once. */
  claimFirstLoad(): boolean {
    const isFirst = !LocalStorageService.getSessionStorage(OPENED_KEY);
    LocalStorageService.setSessionStorage(OPENED_KEY, true);
    return isFirst;
  }

  /** The shell may open the next container in the same web view, with the same session storage. */
  markClosed(): void {
    LocalStorageService.setSessionStorage(OPENED_KEY, false);
  }

  /** Asks the host app for its member, and takes over its device id. */
  async askHost(): Promise<{ member?: DeeplinkMember; wasText: boolean }> {
    const answer = await this.container.getMember();
    if (!answer?.member) return { wasText: false };
    const wasText = typeof answer.member === 'string';
    const given: DeeplinkMember =
      typeof answer.member === 'string' ? readMemberText(answer.member) : answer.member;
    const { closedData, isGuest } = given;
    const member: DeeplinkMember = {
      ...given,
      deviceId: given.deviceId || answer.deviceId,
      closedData:
        typeof closedData === 'string'
          ? (parseJson<ClosedData>(closedData) ?? closedData)
          : closedData,
      guest: isGuest,
      isSdkMember: true,
    };
    this.configService.setDeviceId(member.deviceId);
    return { member, wasText };
  }

  getKept(): Promise<MemberRecord | null> {
    return this.storageService.getStorage<MemberRecord>(this.key('BYODMEMBERKEY_'));
  }

  /** Null forgets him. His long lists stay behind: the host app fetches them again. */
  keep(member: MemberRecord | null): Promise<void> {
    const membership = member?.membership && { ...member.membership, offers: [], stampCards: [] };
    return this.write('BYODMEMBERKEY_', member && { ...member, membership });
  }

  async getKeptSid(): Promise<string | undefined> {
    const key = this.key('BYODMEMBER_SESSIONID_KEY_');
    return (await this.storageService.getStorage<{ byodMemberSid?: string }>(key))?.byodMemberSid;
  }

  keepSid(byodMemberSid: string | null | undefined): Promise<void> {
    return this.write('BYODMEMBER_SESSIONID_KEY_', byodMemberSid ? { byodMemberSid } : null);
  }

  private key(prefix: string): string {
    return `${prefix}${this.context.brandId}`;
  }

  /** A failure costs the hand-back at worst, and must not disturb the sign-in. */
  private async write(prefix: string, value: object | null): Promise<void> {
    const key = this.key(prefix);
    // Only a removal still works when writing has been prohibited, just before the container closes.
    const done = value
      ? this.storageService.setStorage(key, value)
      : this.storageService.removeItem(key);
    await done.catch(() => undefined);
  }
}
