/*
 * Checks which message keys each tab yields for a set of facts about the guest, and in which
 * order. A row holds the tab, the facts that are true as words in one string, and the last
 * segments of the expected keys.
 */
import { type PointCollectionType, pointMessages } from './point-messages';

describe('pointMessages', () => {
  it.each<[PointCollectionType, string, string[]]>([
    ['default', '', ['point-collection-msg']],
    ['default', 'onOrder', ['point-collection-kavrilo-binded-msg']],
    ['default', 'member onOrder', ['point-collection-kavrilo-msg']],
    ['default', 'member card verified atTable', ['use-kavrilo-reward-alert']],
    ['kavrilo', '', ['point-collection-msg']],
    ['kavrilo', 'onOrder', ['point-collection-kavrilo-binded-msg']],
    ['kavrilo', 'card', ['point-collection-kavrilo-binded-msg', 'point-collection-msg']],
    ['kavrilo', 'member', ['point-collection-kavrilo-msg']],
    ['kavrilo', 'member card', ['use-kavrilo-reward-alert']],
    ['kavrilo', 'member card verified', ['use-kavrilo-reward-alert']],
    ['kavrilo', 'member card verified atTable', ['use-kavrilo-reward-alert-byod-only']],
    [
      'kavrilo',
      'member card atTable',
      ['use-kavrilo-reward-alert', 'use-kavrilo-reward-alert-byod-only'],
    ],
  ])('on the %s tab, for a guest with "%s": %j', (tab, given, messages) => {
    // Whole words are compared, and a fact that a row leaves out is false.
    const has = (fact: string) => given.split(' ').includes(fact);
    const keys = pointMessages(tab, {
      member: has('member'),
      card: has('card'),
      onOrder: has('onOrder'),
      verified: has('verified'),
      atTable: has('atTable'),
    });
    // toEqual compares the order too: "card" on the kavrilo tab must give the linked message
    // before the invitation.
    expect(keys.map((key) => key.split('.').at(-1))).toEqual(messages);
  });
});
