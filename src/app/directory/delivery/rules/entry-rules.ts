/** Without these the courier stands in the lobby. A name that contains one of them counts. */
const DOOR = ['floor', 'room', 'unit', 'flat', 'tower', 'block', 'estate', 'phase'];

/** How one of the pages that take an address in reads the brand's list of fields. */
export interface EntryRules {
  /** The names by which it calls some members of the back end's records. */
  renames: Record<string, string>;
  /** A field whose name contains one of these must be filled, whatever the brand says. */
  needed: readonly string[];
  /** Is never asked of the guest. */
  unasked?: string;
  /** Whether the brand's own `required` and patterns are kept. */
  keepsBrandRules: boolean;
  /** The keys of its messages, up to the name of the error. */
  messages: string;
}

/** The form: searches fill street, district and region, and the guest adds the door. */
export const FORM_RULES: EntryRules = {
  renames: { admin1: 'region', neighborhood: 'district' },
  needed: DOOR,
  unasked: 'building',
  keepsBrandRules: true,
  messages: 'directory.pages.delivery-add-address-page.msg.',
};

/** The map with its pin. */
export const PIN_RULES: EntryRules = {
  renames: {},
  needed: [...DOOR, 'building'],
  keepsBrandRules: false,
  messages: 'directory.pages.delivery-add-address-page.',
};

/** The locator's form takes what the brand asks for, and nothing else is needed. */
export const LOCATOR_RULES: EntryRules = {
  renames: {},
  needed: [],
  keepsBrandRules: true,
  messages: 'crm.locator.store-delivery.',
};
