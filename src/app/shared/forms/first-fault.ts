/** Brings the first field that is marked as wrong into view, and gives it the focus. */
export function goToFirstFault(form: Element): void {
  const field = form.querySelector('.field.wrong');
  field?.scrollIntoView({ block: 'center' });
  // A phone number's field begins with its calling code. A provider's own frame is put into a focusable place.
  const control = field?.querySelector<HTMLElement>('[aria-invalid=true], [tabindex]');
  control?.focus({ preventScroll: true });
}
