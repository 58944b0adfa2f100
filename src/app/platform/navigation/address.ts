/** Plain readers of the application's addresses, such as `/order/store/5(modal:side/menu)?back=true`. */

const QUERY_RUN = /\?[^\s#]*=[^\s#]*/;
const OUTLET_PARTS = /\s*\([^)]*\)\s*/g;

/** The address without its query and fragment, whose values may hold brackets of their own. */
export function pathOf(address: string): string {
  return address.split(/[?#]/, 1)[0];
}

/** Whether the address names a dialog or a bottom sheet. */
export function hasOutletPart(address: string): boolean {
  const path = pathOf(address);
  return path.indexOf('(') > 0 && path.indexOf(')') > 0;
}

/** The address of the page alone, with its query. */
export function primaryPathOf(address: string): string {
  const path = pathOf(address);
  return path.replace(OUTLET_PARTS, '') + address.slice(path.length);
}

/** The path of the page alone: it stays the same while dialogs open and the query changes. */
export function pageOf(address: string): string {
  return pathOf(primaryPathOf(address));
}

/** The first query of the address as a record; of two equal names the later one wins. */
export function paramsToObject(address = ''): Record<string, string> {
  return Object.fromEntries(new URLSearchParams(QUERY_RUN.exec(address)?.[0]));
}

/** The query value of that name, else the path segment that follows the name, else null. */
export function addressParam(address: string, name: string): string | null {
  const segments = pathOf(address).split('/');
  const index = segments.indexOf(name);
  const segment = index < 0 ? undefined : segments[index + 1]?.split(/[()]/, 1)[0];
  return paramsToObject(address)[name] || segment || null;
}

/** Like `addressParam`, with the path of an open dialog read as part of the page's path. */
export function addressOrDialogParam(address: string, name: string): string | null {
  return addressParam(address.replace('(modal:', '/'), name);
}

/** Adds encoded `name=value` pairs to the query of an address. */
export function appendQuery(address: string, pairs: string): string {
  return address + (address.indexOf('?') > 0 ? '&' : '?') + pairs;
}

/** The address without the query value of that name. */
export function withoutParam(address: string, name: string): string {
  const value = new RegExp(`([?&])${name}=[^&#]*(&|(?=#|$))`, 'g');
  return address.replace(value, (_, before: string, after: string) => (after ? before : ''));
}

/** Percent-decodes an address, except for the characters that would give it another meaning. */
export function decodeAddress(address: string): string {
  try {
    // decodeURI already spares & # + / ? and =.
    return decodeURI(address.replace(/%(25|28|29)/g, '%25$1'));
  } catch {
    return address;
  }
}
