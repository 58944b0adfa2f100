import { versionText } from '../../../core/util/version-text';
import type { ShellBridge } from '../../shell/shell-bridge';

/** In this order: an Android phone also says "Linux", an iPhone also "Mac". */
const PLATFORMS: [name: string, mark: RegExp][] = [
  ['Android', /android/i],
  ['iOS', /iphone|ipad|ipod/i],
  ['Windows', /windows/i],
  ['macOS', /mac/i],
  ['Linux', /linux/i],
];

const SECRETS = 'sid|sessionId|sessionToken';
const SECRET_NAME = new RegExp(`^(${SECRETS})$`, 'i');
/** A secret inside a text: in an address, also an encoded one, in JSON or in "{key=value, ...}". */
const SECRET_IN_TEXT = new RegExp(
  `((?:\\b|%3F|%26)(?:${SECRETS})"?\\s*(?:[=:]|%3D)\\s*"?)[^&#,"}\\s]+`,
  'gi',
);
const MASK = '***';

export function platformName(userAgent: string): string {
  return PLATFORMS.find(([, mark]) => mark.test(userAgent))?.[0] ?? 'Unknown';
}

/** What helps to place a fault, as JSON text. Sessions are masked: it gets passed around in screenshots. */
export async function debugRecordText(
  bridge: ShellBridge,
  title: string,
  customData: unknown,
): Promise<string> {
  const ask = (question: () => Promise<unknown>) =>
    bridge.isPluginAvailable('Core') ? question().catch(() => undefined) : undefined;
  const [sdkMember, deeplink] = await Promise.all([
    ask(() => bridge.core.getMember({})),
    ask(() => bridge.core.getDeeplink({})),
  ]);
  const version = versionText();
  const record = {
    title,
    timestamp: new Date().toISOString(),
    url: location.href,
    userAgent: navigator.userAgent,
    platform: platformName(navigator.userAgent),
    customData,
    sdkMember,
    deeplink,
    'FE-Version': version === null ? undefined : `(Current version: ${version})`,
  };
  return JSON.stringify(record, maskSecrets, 2);
}

function maskSecrets(name: string, value: unknown): unknown {
  if (value && SECRET_NAME.test(name)) return MASK;
  return typeof value === 'string' ? value.replace(SECRET_IN_TEXT, `$1${MASK}`) : value;
}
