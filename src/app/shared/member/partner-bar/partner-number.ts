const DIGITS = 15;

/** Keeps of a typed text what a card's number can have. It stays text, for the sake of a leading 0. */
export const partnerNumber = (typed: string) => typed.replace(/\D/g, '').slice(0, DIGITS);

export const isWholeNumber = (number: string | null) => number?.length === DIGITS;
