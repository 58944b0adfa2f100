/*
 * Opens the profile page as one member, starts editing and then delivers member data again. The
 * button tells the mode: "Save" means that editing goes on, "Edit" that the page has started anew.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../../backend/seeds/members/members';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { PreviewProfilePageComponent } from './preview-profile-page.component';

const [mei, sam] = members;

it.each([
  ['stays when there is news of the same member', mei!, 'Save'],
  ['goes when somebody else signs in', sam!, 'Edit'],
])('what is being typed %s', async (_, member, button) => {
  const { backend, tap, texts, all } = await openMemberPage(PreviewProfilePageComponent, {
    member: mei,
  });
  tap('Edit');
  // Signing in the same member stands for news of her; another member has a different id, which
  // ends the editing.
  TestBed.inject(MemberContextManager).updateMemberData(backend.world.signIn(member));
  await settle();
  expect(texts('[form=profileForm]')).toContain(button);
  const names = all<HTMLInputElement>('input').map(({ value }) => value);
  expect(names).toContain(member['firstName']);
});
