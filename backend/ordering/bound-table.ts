import type { Json, Member, Table } from '../records.ts';

/** Apart from the records, so that no answer holds the member. */
const owners = new WeakMap<Table, Member>();

/** Ties a member to the table, unless somebody else has it. A guest ties nothing. */
export function bindTable(table: Table, member: Member | undefined): void {
  if (member && !member.guest && !owners.has(table)) owners.set(table, member);
}

/** What a session says of the table's member: whose orders these are, and whether that is the caller. */
export function ownerOf(table: Table, caller: Member | undefined): { extra?: Json } {
  const owner = owners.get(table);
  if (!owner) return {};
  const bindMember = { phone: owner['phone'] };
  const showBindMemberWarning = owner.id !== caller?.id;
  return {
    extra: {
      bindMember,
      bindMemberId: owner.id,
      ...(showBindMemberWarning && { showBindMemberWarning }),
    },
  };
}
