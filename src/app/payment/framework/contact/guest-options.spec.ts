/*
 * Checks which contact fields come out as shown and required, and when a member is offered to
 * complete the profile. Each case builds a situation from defaults plus its changes and sends it
 * through `startingOptions` and then `getContextGuestInfo`. The first table compares the result as
 * one line of text, the second only the flag for the profile.
 */
import { SettingManager } from '../../../core/context/setting-manager';
import {
  getContextGuestInfo,
  type GuestFieldOption,
  type GuestSituation,
  startingOptions,
} from './guest-options';

const list = (...names: string[]) => names.map((name) => ({ name }));

function optionsIn(changes: Partial<GuestSituation>) {
  const situation: GuestSituation = {
    way: 'takeaway',
    notifiesPhones: false,
    settings: new SettingManager(),
    ...changes,
  };
  // The second step can undo the first: for a delivery the phone starts as required, but a list
  // with a plain `phone` replaces that option, so the case expects "name phone" without a star.
  return getContextGuestInfo(startingOptions(situation), situation);
}

// prettier-ignore
it.each<[string, Partial<GuestSituation>, string]>([
  ['nothing is configured', {}, 'name email phone receipt'],
  ['the brand notifies phones', { notifiesPhones: true }, 'name email phone phoneNotify receipt'],
  ['a delivery needs the phone', { way: 'delivery' }, 'name email phone* receipt'],
  ['the menu hides one field and needs another', { menu: { hideEmailField: true, nameRequired: true } }, 'name* phone receipt'],
  ['an override beats the menu', { menu: { hideNameField: true, emailRequired: true }, override: { hideNameField: false, emailRequired: false } }, 'name email phone receipt'],
  ['a list replaces the menu and the rule for deliveries', { way: 'delivery', notifiesPhones: true, menu: { hideNameField: true }, guestInfoFields: list('name', 'phone') }, 'name phone'],
  ['a list brings its own fields', { guestInfoFields: [{ name: 'room', required: true }] }, 'room*'],
  ['an override beats the list', { guestInfoFields: list('name', 'phone'), override: { hideNameField: true, phoneRequired: true } }, 'phone*'],
  ['no override shows what the list lacks', { guestInfoFields: list('name'), override: { hideEmailField: false } }, 'name'],
])('%s', (_, situation, expected) => {
  // The text follows the order in which the keys were inserted, so a field that only a list
  // brings, such as `room`, comes last. `showCompleteProfile` is a boolean among the options; it
  // has no `show` and is filtered out.
  const shown = Object.entries(optionsIn(situation) as Record<string, GuestFieldOption>)
    .filter(([, option]) => option.show)
    .map(([field, { required }]) => field + (required ? '*' : ''));
  expect(shown.join(' ')).toBe(expected);
});

// Both 0 and false count as incomplete, since `Number` turns each into 0. A missing flag becomes
// NaN and gives false, as does a member without a wallet or a hidden e-mail field.
it.each([
  [{ source: 'aliplus', infoCompleted: 0 }, {}, true],
  [{ alipayId: 'A', infoCompleted: false }, {}, true],
  [{ alipayId: 'A' }, {}, false],
  [{ infoCompleted: 0 }, {}, false],
  [{ alipayId: 'A', infoCompleted: 0 }, { hideEmailField: true }, false],
])('offers %j to complete the profile under %j: %s', (member: object, menu, expected) => {
  const settings = new SettingManager();
  // The setting has to be on, or every row would give a falsy result whatever its member.
  settings.merge({ checkoutShowCompleteProfile: true });
  expect(optionsIn({ member, menu, settings }).showCompleteProfile).toBe(expected);
});
