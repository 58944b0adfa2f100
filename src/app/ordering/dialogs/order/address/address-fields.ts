import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';

/** One field of the brand's address form, with its texts for each language. */
export interface AddressField {
  /** The member of the address that it fills. */
  name: string;
  title?: string;
  example?: string;
  /** The type of its input element. */
  input?: string;
  required?: boolean;
  /** Filled from the map, and never asked. */
  autofill?: boolean;
}

const NOTE: AddressField = {
  name: 'note',
  title: 'Notes to rider - e.g building, landmark',
  example: 'Brown gate',
};

/** The fields that a guest fills: the brand's, and last a note for the rider. */
export function addressSettings(form: readonly Partial<AddressField>[]): AddressField[] {
  const isTyped = (field: Partial<AddressField>): field is AddressField =>
    !!field.name && !field.autofill && field.name !== NOTE.name;
  return [...form.filter(isTyped), NOTE];
}

/** The required fields that the address lacks, and the note. */
export function getFields(settings: AddressField[], address: DeliveryAddress): AddressField[] {
  const isLacking = ({ name }: AddressField) => address[name] === undefined || address[name] === '';
  return settings.filter((field) => field === NOTE || (field.required && isLacking(field)));
}

/** The address with what was typed. Its position stays: the back end is not to look it up anew. */
export function compileFormValue(
  settings: AddressField[],
  address: DeliveryAddress,
  typed: Partial<Record<string, string>>,
): DeliveryAddress {
  const values = settings.map(({ name }) => [name, typed[name] ?? address[name]]);
  const { type, name } = address;
  return { ...Object.fromEntries(values), type, name, geocode: false };
}
