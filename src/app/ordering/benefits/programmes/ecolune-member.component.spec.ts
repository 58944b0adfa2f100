import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { MemberContext } from '../../../core/context/member/member-context';
import { EcoluneMemberComponent } from './ecolune-member.component';

function open() {
  const bistro = openBistro();
  const { orders } = bistro;
  orders.programs = ['ecolune'];
  const block = render(EcoluneMemberComponent);
  const state = () => [orders.cutlery, orders.programs, ...block.texts('.title, .badge')];
  return { ...bistro, state, tick: () => block.all('input')[0].click() };
}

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
    const { state } = open();
    const members = TestBed.inject(MemberContext);
    const gm = { id: 102, programs: ['ecolune'] };
    members.member = { guest: true, gm };
    members.next('gm', gm);
    members.next('gm', gm);
    await settle();
    expect(state()).toEqual([false, ['ecolune'], 'Ecolune member', 'Thank you for going green']);
  });
});
