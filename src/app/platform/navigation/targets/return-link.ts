const ORDER_PAGE = /^\/order\/(.+\/)?order\/[^/]+$/;

/**
 * The address in a link by which a provider sends the guest back into the phone app: an order's page, or
 * the page on which he had paid, which tells why not. `scheme` stands in it for our origin.
 */
export function returnAddress(link: string, scheme: string | undefined): string | undefined {
  const address = scheme && link.startsWith(scheme) ? link.slice(scheme.length) : '';
  if (!address.startsWith('/')) return undefined;
  const { host, pathname, search, searchParams } = new URL(address, location.href);
  const isReturn = ORDER_PAGE.test(pathname) || searchParams.get('cancel') === 'true';
  // "/..//elsewhere" becomes "//elsewhere", which is another site.
  const isOurs = host === location.host && !pathname.startsWith('//');
  return isOurs && isReturn ? pathname + search : undefined;
}
