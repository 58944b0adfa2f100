/** The fields that a brand asks of its members and guests, and the regions that it serves. */
export interface FormDefinitions {
  regFields?: RegField[];
  guestInfoFields?: FormField[];
  checkRoomFields?: CheckRoomField[];
  addressFields?: AddressField[];
  contactUsFields?: ContactField[];
  search?: SearchConfig;
  /** Where the brand's stores are searched for: two letters. */
  country?: string;
  /** The calling code that a form starts with. */
  countryCode?: string;
  countryCodes?: CallingCode[];
  /** Offered to guests in place of `countryCodes`. */
  brandCountryCodes?: CallingCode[];
  regions?: FormRegion[];
  [member: string]: unknown;
}

/** The ways to search for a store that the brand offers its guests. */
export interface SearchConfig {
  /** By the device's position. */
  useGps?: boolean;
  textSearch?: boolean;
  usePostal?: boolean;
  useRegion?: boolean;
  /** By "region" or by "postal" code, in the store locator. */
  layout?: string;
}

/** One configured field. Its texts also come per language, as in `title_zh`. */
export interface FormField {
  name?: string;
  title?: string;
  example?: string;
  required?: boolean;
  /** One pattern, or the JSON text of a record of patterns by error key. */
  regex?: string | null;
  /** Whether a check box starts ticked. */
  defaultValue?: boolean;
  [member: string]: unknown;
}

/** What a brand asks of its members. The value travels under the field's `name`. */
export interface RegField extends FormField {
  name: string;
  /** "text", "email", "phone", "date" or "region"; no other kind is drawn. */
  input?: string;
  /** Whether members may change the value once they have given one. */
  editable?: boolean;
  /** A sentence under the field. */
  remark?: string;
  /** Make a "text" field a list to choose from. */
  options?: FieldOption[];
}

export interface FieldOption {
  value?: string | number;
  title?: string;
  display?: string;
}

/** A part of the country, or of such a part. Its texts also come per language. */
export interface FormRegion {
  id?: string | number;
  code?: string;
  name?: string;
  /** Where stores are searched for. */
  latitude?: number;
  longitude?: number;
  subs?: FormRegion[];
  [member: string]: unknown;
}

/** One of the questions by which a hotel finds its guest. */
export interface CheckRoomField extends FormField {
  name: string;
  /** Only "text" and "email" are drawn. */
  input?: string;
  /** Make a "text" field a list to choose from. */
  options?: FieldOption[];
}

/** The parts of the contact that a guest gives at the checkout. */
export type GuestField =
  'name' | 'email' | 'phone' | 'lastName' | 'phoneNotify' | 'room' | 'receipt';

/** Flags for them, named like `hidePhoneField` and `phoneRequired`. */
export type FieldFlags = Partial<
  Record<`hide${Capitalize<GuestField>}Field` | `${GuestField}Required`, boolean>
>;

/** One part of a delivery address, or one of the searches that fill them. */
export interface AddressField extends FormField {
  /** The type of the input; of a search, its kind: "gmap" asks the map service. */
  input?: string;
  /** This is a search. */
  autofill?: boolean;
  editable?: boolean;
  /** Texts to choose from. */
  options?: string[];
  /** The part of a place on the map that fills the field. */
  component?: string;
  /** Several such parts. Where the place has one of them, they win. */
  components?: string[];
}

/** One field of the form to the customer service. The value travels under the field's `name`. */
export interface ContactField extends FormField {
  name: string;
  /** "phone", "text", "textarea", "storeList", "email" or "date"; no other kind is drawn. */
  input?: string;
  /** Not empty, they make a "text" field a choice among the kinds of enquiry. */
  options?: unknown[];
}

export interface CallingCode {
  /** With its plus sign: "+852". */
  code: string;
  /** The two letters of ISO 3166. */
  country?: string;
}
