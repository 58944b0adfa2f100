import type { ShellBridge } from '../../../core/shell/shell-bridge';
import { versionText } from '../../../util/page/version-text';
import { maskSessions } from '../../tracking/records/mask-sessions';

/** In this order: an Android phone also says "Linux", an iPhone also "Mac". */
const PLATFORMS: [name: string, mark: RegExp][] = [
  ['Android', /android/i],
  ['iOS', /iphone|ipad|ipod/i],
  ['Windows', /windows/i],
  ['macOS', /mac/i],
  ['Linux', /linux/i],
];

function platformName(userAgent: string): string {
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
  return JSON.stringify(record, maskSessions, 2);
}
