/** Brings the document, the address and the device's storage back to those of a first visit. */
export function resetPage(): void {
  for (const element of [document.documentElement, document.body]) {
    for (const name of element.getAttributeNames()) element.removeAttribute(name);
  }
  document.head.replaceChildren();
  document.body.replaceChildren();
  history.replaceState(null, '', '/');
  localStorage.clear();
  sessionStorage.clear();
  globalThis.tessaly = undefined;
  window.reuseCache?.clear();
  delete window.SSconfigwidget;
}
