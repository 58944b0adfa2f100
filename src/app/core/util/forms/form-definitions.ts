/** The fields that a brand asks of its members and guests, and the regions that it serves. */
export interface FormDefinitions {
  regFields?: FormField[];
  guestInfoFields?: FormField[];
  checkRoomFields?: CheckRoomField[];
  /** The calling code that a form starts with. */
  countryCode?: string;
  countryCodes?: CallingCode[];
  /** Offered to guests in place of `countryCodes`. */
  brandCountryCodes?: CallingCode[];
  [member: string]: unknown;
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

/** One of the questions by which a hotel finds its guest. */
export interface CheckRoomField extends FormField {
  name: string;
  /** Only "text" and "email" are drawn. */
  input?: string;
  /** Make a "text" field a list to choose from. */
  options?: { value?: string | number; title?: string; display?: string }[];
}

export interface CallingCode {
  /** With its plus sign: "+852". */
  code: string;
  /** The two letters of ISO 3166. */
  country?: string;
}
