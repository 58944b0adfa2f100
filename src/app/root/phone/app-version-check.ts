import { valueAtPath } from '../../util/value-at-path';

/** The latest release for one native platform, as the brand's configuration describes it. */
export interface Release {
  major?: number | string;
  minor?: number | string;
  revision?: number | string;
  /** Its page in the app store. */
  link?: string;
  updateMessage?: string;
  updateMessage_zh?: string;
}

/** The release in a whole configuration, in its `data`, or the given record itself. */
export function findRelease(config: object | null | undefined, platform: string): Release {
  if (!config) return {};
  const found =
    'data' in config
      ? valueAtPath(config, `data.${platform}`)
      : (valueAtPath(config, platform) ?? config);
  return found ?? {};
}

/** Compares the installed version with the latest. A new major or minor number must be installed. */
export class AppVersionCheck {
  readonly major?: number;
  readonly minor?: number;
  readonly revision?: number;
  readonly requiredUpdate: boolean = false;
  readonly updateAvailable: boolean = false;
  readonly updateLink?: string;

  constructor(installed: string, config: object | null | undefined, platform: string) {
    const parts = installed.split('.').map((part) => parseInt(part, 10));
    if (parts.length !== 3) return;
    [this.major, this.minor, this.revision] = parts;

    const release = findRelease(config, platform);
    const latest = [release.major, release.minor, release.revision].map(toNumber);
    if (latest.some(Number.isNaN)) return;

    const firstDifference = latest.findIndex((number, place) => number !== parts[place]);
    this.updateAvailable = firstDifference >= 0 && latest[firstDifference] > parts[firstDifference];
    this.requiredUpdate = this.updateAvailable && firstDifference < 2;
    if (this.updateAvailable) this.updateLink = release.link;
  }
}

function toNumber(value: number | string | undefined): number {
  return value == null || value === '' ? NaN : Number(value);
}
