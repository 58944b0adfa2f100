import { runsScript } from '../../../core/shell/outside-links';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { globalContext } from '../../../util/tessaly';

export type StorePlatform = 'ios' | 'android';

export function storePlatform(): StorePlatform {
  // Old Internet Explorer names an iPhone too, and gives itself away by `MSStream`.
  return /iPad|iPhone|iPod/.test(navigator.userAgent) && !('MSStream' in window)
    ? 'ios'
    : 'android';
}

/** Leaves for the brand app's page in the store. Without a link the page stays. */
export function goToStore(platform: StorePlatform): void {
  const link =
    globalContext().config?.data?.app?.applinks?.[platform] ||
    BUILD_SETTINGS.appStoreLinks[platform];
  if (!link || runsScript(link)) return;
  try {
    location.assign(link);
  } catch {
    const anchor = Object.assign(document.createElement('a'), {
      href: link,
      target: '_blank',
      rel: 'noopener noreferrer',
    });
    document.body.append(anchor);
    anchor.click();
    anchor.remove();
  }
}
