/*
 * Follows the cutlery tick and the programme through the real component, with the member context
 * and the details page driven by hand. Each test reads one state: the order's cutlery, its
 * programmes and the texts on screen. The cases are joining by choice, being found as a member,
 * and keeping the customer's own choice when a look-up brings nothing new.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { MemberContext } from '../../../core/context/member/member-context';
import type { GreenMembership } from '../../../core/context/member/member-record';
import { EcoluneMemberComponent } from './ecolune-member.component';

function open() {
  const bistro = openBistro();
  const { orders } = bistro;
  // A leftover from before: the block must take it out when it opens for someone who is not a
  // member.
  orders.programs = ['ecolune'];
  const block = render(EcoluneMemberComponent);
  const state = () => [orders.cutlery, orders.programs, ...block.texts('.title, .badge')];
  return {
    ...bistro,
    state,
    tick: () => block.all('input')[0].click(),
    /** What a look-up of the phone number, or a refresh of the member, finds. */
    async find(gm: GreenMembership | null) {
      const members = TestBed.inject(MemberContext);
      // Set before the news goes out, because the component reads the member and not the value
      // that is sent.
      members.member = { guest: true, gm };
      members.next('gm', gm);
      await settle();
    },
  };
}

const GREEN = { id: 102, programs: ['ecolune'] };

describe('the green programme', () => {
  const INVITED = [true, [], 'Skip the cutlery and earn Ecolune points'];

  it('invites who declines cutlery, and lets them go with the tick', () => {
    const { state, tick, opened, answer } = open();
    expect(state()).toEqual(INVITED);
    tick();
    expect(opened.map(({ route }) => route)).toEqual(['directory/ecolune-details']);
    answer({ join: true, noCutlery: true });
    expect(state()).toEqual([false, ['ecolune'], 'You are about to join Ecolune']);
    tick();
    expect(state()).toEqual(INVITED);
  });

  it("knows a member as soon as a guest's phone number has been looked up", async () => {
    const { state, find } = open();
    await find(GREEN);
    // The second find has the same result, so it must change nothing.
    await find(GREEN);
    expect(state()).toEqual([false, ['ecolune'], 'Ecolune member', 'Thank you for going green']);
    // Losing the membership also undoes what it had set: cutlery is back and the programme is
    // gone.
    await find(null);
    expect(state()).toEqual(INVITED);
  });

  it('knows a member who signs in at the checkout', async () => {
    const { state } = open();
    TestBed.inject(MemberContext).setMember({ id: 102, guest: false, gm: GREEN });
    await settle();
    expect(state().slice(0, 2)).toEqual([false, ['ecolune']]);
  });

  it.each([
    ['a guest who declines cutlery alone', null, false],
    ['a member who asks for cutlery', GREEN, true],
  ])('leaves %s that choice when the same is found again', async (_, gm, cutlery) => {
    const { state, tick, find, opened, answer } = open();
    await find(gm);
    tick();
    // Only the guest's tick opens the details page. The member's tick asks for cutlery, which
    // needs no answer.
    if (opened.length) answer({ join: false, noCutlery: true });
    await find(gm);
    expect(state().slice(0, 2)).toEqual([cutlery, []]);
  });
});
