/**
 * The version of the running build: the folder that it is served from, else what the init document
 * names. Null on a page without a base address.
 */
export function versionText(): string | null {
  const base = document.querySelector('base');
  if (!base) return null;
  const folder = base.href.replace(location.origin, '').replace('/build/byod/v/', '');
  return folder && folder !== '/' ? folder : (window.tessaly?.version ?? '');
}
