/** Ids stay as the back end sent them: some are numbers, some are texts. */
export type Id = string | number;

/** Whether two ids are present and the same, a number and its text counting as equal. */
export function sameId(a: Id | null | undefined, b: Id | null | undefined): boolean {
  return a != null && b != null && String(a) === String(b);
}
