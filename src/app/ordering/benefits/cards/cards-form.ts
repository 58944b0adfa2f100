/*
 * Builds the reactive form behind the card dialog: an array with one group per card, where each
 * field checks itself and the array compares the card numbers.
 */
import {
  type AbstractControl,
  FormArray,
  FormControl,
  FormGroup,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { isEmptyOrWhiteSpaceValidator } from '../../../util/forms/validators';
import type { PhCard } from '../ph-discount-card.service';

export type CardForm = FormGroup<Record<keyof PhCard, FormControl<string>>>;

export function createCardFormGroup({ role, name, number }: Partial<PhCard> = {}): CardForm {
  const validators = [Validators.required, isEmptyOrWhiteSpaceValidator];
  const field = (value = '') => new FormControl(value, { nonNullable: true, validators });
  return new FormGroup({ role: field(role), name: field(name), number: field(number) });
}

/** One group for each card, or an empty one to begin with. */
export function initCardsForm(cards: readonly PhCard[]): FormArray<CardForm> {
  // An empty group fails its required fields, so a form that starts without cards is invalid until
  // it is filled in.
  const groups = cards.length ? cards.map(createCardFormGroup) : [createCardFormGroup()];
  return new FormArray(groups, cardIdValidator);
}

function cardIdValidator({ value }: AbstractControl<PhCard[]>): ValidationErrors | null {
  // Blank numbers are dropped first, so two unfilled cards are no duplicates: '7', '' and '7'
  // leave two numbers but a set of one, hence the error.
  const numbers = value.map(({ number }) => number).filter(Boolean);
  return new Set(numbers).size < numbers.length ? { idDuplicated: true } : null;
}
