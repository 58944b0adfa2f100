/** The hosts that may be told the session and the device id. */
export interface OwnHosts {
  /** Addresses of single hosts. The empty text is the page's own origin. */
  hosts: readonly (string | null | undefined)[];
  /** A domain, with everything below it. */
  domain?: string | null;
}

/** Whether an absolute address leads to one of the hosts, over https or the scheme it names. */
export function isOwnAddress(address: string, { hosts, domain }: OwnHosts): boolean {
  const target = parseUrl(address);
  if (!target) return false;

  const leadsTo = (setting: string, orBelow: boolean): boolean => {
    const own = parseSetting(setting);
    if (!own || !['https:', own.protocol].includes(target.protocol)) return false;
    return target.host === own.host || (orBelow && target.host.endsWith(`.${own.host}`));
  };
  return (
    hosts.some((host) => typeof host === 'string' && leadsTo(host, false)) ||
    (!!domain && leadsTo(domain, true))
  );
}

/** The address as a browser reads it; null when it is none. */
export function parseUrl(address: string, base?: string): URL | null {
  try {
    return new URL(address, base);
  } catch {
    return null;
  }
}

function parseSetting(setting: string): URL | null {
  const isBareHost = /^[^/]/.test(setting) && !setting.includes('://');
  return parseUrl(isBareHost ? `https://${setting}` : setting, location.origin);
}
