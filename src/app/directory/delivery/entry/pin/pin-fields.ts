import type { AddressField } from '../../../../util/forms/form-definitions';
import { OTHER } from '../kit/address-type.component';

/** By this title the brand's field for the name of the address is known. */
const ADDRESS_TYPE = 'Address Type';

/** The page asks for it besides the brand's own fields. */
export const NOTE: AddressField = {
  name: 'note',
  input: 'text',
  title: 'Notes to rider - e.g building, landmark',
  example: 'notes',
  required: false,
};

/** Next to two names on offer there is room for one of the guest's own. */
export function withOwnName(field: AddressField): AddressField {
  const { title, options = [] } = field;
  if (title !== ADDRESS_TYPE || options.length >= 3) return field;
  return { ...field, options: [...options, OTHER] };
}
