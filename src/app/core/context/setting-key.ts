import type { Defaults, Settings } from './settings';

/** Records of settings, whose members are read by paths such as "menu.userTable". */
type Group = 'app' | 'byod' | 'crm' | 'customLayout' | 'form' | 'menu' | 'pos';

type MembersOf<Name extends Group> = NonNullable<Settings[Name]>;

/** The path of a setting. */
export type SettingKey =
  | Exclude<keyof Settings, Group>
  | { [Name in Group]: `${Name}.${keyof MembersOf<Name> & string}` }[Group];

export type SettingValue<Key extends SettingKey> = Key extends keyof Settings
  ? NonNullable<Settings[Key]>
  : Key extends `${infer Name extends Group}.${infer Member}`
    ? NonNullable<MembersOf<Name>[Member & keyof MembersOf<Name>]>
    : never;

/** The paths of the settings that are off where nobody has set them. */
export type PlainKey = Exclude<SettingKey, keyof Defaults>;

/** Those of one type. */
export type PlainKeyOf<T> = {
  [Key in PlainKey]: SettingValue<Key> extends T ? Key : never;
}[PlainKey];

/** The switches among them. */
export type SwitchKey = PlainKeyOf<boolean>;
