import { passwordIs, signedIn } from '../../accounts/accounts.ts';
import { answer, type Area, Refusal } from '../../area.ts';
import type { Member } from '../../records.ts';

/** Member 102 types back a number that the page shows; the others prove themselves by password. */
const deleteFlowOf = ({ id }: Member) => (id === 102 ? 'code' : 'password');

/** Deleting an account, with all its sessions. */
export const accountDeletion: Area = (app, world) => {
  app.get('/api/v1/login/check.json', (c) =>
    answer(c, { deleteFlow: deleteFlowOf(signedIn(c, world)) }),
  );

  app.delete('/api/v1/menu/account.json', (c) => {
    const member = signedIn(c, world);
    const needsPassword = deleteFlowOf(member) === 'password';
    if (needsPassword && !passwordIs(world, member, c.var.params['password'])) {
      throw new Refusal(400, 'wrong-password', 'This password is not right.');
    }
    world.members.splice(world.members.indexOf(member), 1);
    world.passwords.delete(member.id);
    for (const [sessionId, { id }] of world.sessions) {
      if (id === member.id) world.sessions.delete(sessionId);
    }
    return answer(c, { success: true });
  });
};
