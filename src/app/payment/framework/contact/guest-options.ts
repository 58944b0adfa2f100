/* Which contact fields a guest is asked for. */
import type { MemberRecord } from '../../../core/context/member/member-record';
import type { SettingManager } from '../../../core/context/setting-manager';
import type { FieldFlags, FormField, GuestField } from '../../../util/forms/form-definitions';

const CONTACT_FIELDS = ['name', 'email', 'phone'] as const;
const FIELDS: GuestField[] = [...CONTACT_FIELDS, 'lastName', 'phoneNotify', 'room', 'receipt'];

export interface GuestFieldOption extends FormField {
  show?: boolean;
}

export interface GuestInputOptions extends Partial<Record<GuestField, GuestFieldOption>> {
  /** Not the `receipt` box: with this, the checkout insists on an e-mail for the receipt. */
  emailReceipt?: GuestFieldOption;
  /** Offers a wallet's member to complete the profile while paying. */
  showCompleteProfile?: boolean;
}

/** The three places that configure the fields, the weakest first. */
export interface FieldSources {
  menu?: FieldFlags | null;
  /** The brand's list of fields. It replaces all that the menu or a provider has asked for. */
  guestInfoFields?: readonly FormField[] | null;
  /** The setting `guestInfoOverride` of the order's mode. */
  override?: FieldFlags | null;
}

export interface GuestSituation extends FieldSources {
  /** How the order reaches the guest, also that for a party. */
  way?: string | null;
  member?: MemberRecord | null;
  /** The food court, or else the brand, sends the order's status to phones. */
  notifiesPhones: boolean;
  settings: SettingManager;
}

/** What a payment method asks for, unless it brings options of its own. */
export function startingOptions(situation: GuestSituation): GuestInputOptions {
  const { menu, override, way, member, notifiesPhones, settings } = situation;
  const flag = (name: keyof FieldFlags) => !!(override?.[name] ?? menu?.[name]);
  const [name, email, phone] = CONTACT_FIELDS.map((field) => ({
    show: !flag(hideFlag(field)),
    required: flag(`${field}Required`) || (field === 'phone' && way === 'delivery'),
  }));
  return {
    name,
    email,
    phone,
    phoneNotify: {
      show: notifiesPhones,
      defaultValue: settings.get('orderPhoneNotificationDefault'),
    },
    receipt: {
      show: !settings.get('hideReceipt'),
      defaultValue: settings.get('receiptDefaultValue', true),
    },
    showCompleteProfile:
      settings.get('checkoutShowCompleteProfile') &&
      phone.show &&
      email.show &&
      hasIncompleteWalletProfile(member),
  };
}

/** Lays the menu's flags, the brand's list and the mode's overrides over the options. */
export function getContextGuestInfo(
  options: GuestInputOptions,
  { menu, guestInfoFields, override }: FieldSources,
): GuestInputOptions {
  const merged = { ...options };
  for (const field of CONTACT_FIELDS) {
    if (menu?.[hideFlag(field)]) merged[field] = { show: false };
  }
  for (const field of FIELDS) {
    const listed = guestInfoFields?.find(({ name }) => name === field);
    if (guestInfoFields) {
      merged[field] = listed ? { ...listed, show: true } : { show: false, required: false };
    }
    const hide = override?.[hideFlag(field)];
    const required = override?.[`${field}Required`];
    if (hide != null) {
      merged[field] = { ...merged[field], show: !hide && (!guestInfoFields || !!listed) };
    }
    if (required != null) merged[field] = { ...merged[field], required };
  }
  return merged;
}

function hideFlag(field: GuestField): keyof FieldFlags {
  return `hide${field[0].toUpperCase()}${field.slice(1)}Field` as keyof FieldFlags;
}

/** The back end sends `infoCompleted` as 0 or 1; a member without the flag is not asked. */
function hasIncompleteWalletProfile(member: MemberRecord | null | undefined): boolean {
  const cameByWallet = member?.source === 'aliplus' || !!member?.alipayId;
  return cameByWallet && Number(member.infoCompleted ?? NaN) === 0;
}
