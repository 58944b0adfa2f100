import { LocalStorageService } from '../../backend/storage/local-storage.service';
import { copyMembers } from '../copy-members';
import type { MemberContext } from './member-context';
import type { SavedMember } from './member-record';

/** Takes over the member that a tester has put on the device, under the key "context". */
export function getLocalContext(context: MemberContext): void {
  setLocalContext(context, LocalStorageService.getLocal<SavedMember>('context'));
}

/** Takes what is set of such a record, if it names both member and membership. */
export function setLocalContext(context: MemberContext, record: SavedMember | null): void {
  console.log('setLocalContext');
  if (!record?.member || !record.membership) return;
  copyMembers(context, Object.fromEntries(Object.entries(record).filter(([, value]) => value)));
}
