import { Injectable } from '@angular/core';

/** The form that asks for block, unit and floor of a delivery address. */
@Injectable()
export class AddressCompletion {
  /** Opens the form, unsaved, with what the address has. Runs after every price. */
  initMissingFieldsForm(): void {}

  isMissingFieldsFormIncomplete(): boolean {
    return false;
  }
}
