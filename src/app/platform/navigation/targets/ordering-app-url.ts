import type { Id } from '../../../model/id';
import type { SdkBrowserOptions } from '../../container/native/sdk-records';
import { appendQuery } from '../address';

/** Tables and keys come from scanned codes, so every value is encoded. */
const encode = (value: Id | boolean | null | undefined) => encodeURIComponent(value ?? '');

/** Adds the mode, the table and the directory options to a link. */
export function appendModeToLink(link: string, options?: SdkBrowserOptions): string {
  if (!link || !options) return link;
  const { mode, spot, skipDirectory, addressId } = options;
  const pairs = [
    mode && `mode=${encode(mode)}`,
    spot && tableQuery(options),
    skipDirectory && `skipDirectory=${encode(skipDirectory)}`,
    addressId && `addressId=${encode(addressId)}`,
  ].filter(Boolean);
  return pairs.length ? appendQuery(link, pairs.join('&')) : link;
}

/** The address in the ordering web app at `domain`; empty when the options name no page. */
export function orderingAppUrl(domain: string, options: SdkBrowserOptions): string {
  const path = orderingAppPath(options);
  if (!path) return '';
  return domain + (options.resetTime ? appendQuery(path, 'resetTime=true') : path);
}

function orderingAppPath(options: SdkBrowserOptions): string {
  const brand = encode(options.brandId);
  const store = encode(options.storeId);
  const mode = encode(options.mode);
  const link = (path: string) => appendModeToLink(`${path}?brandId=${brand}`, options);
  const directory = brand && link(`/crm/brand/${brand}/directory`);

  if (!store || (options.toBrandDirectory && brand)) return directory;
  if (options.toHomeStore) return link(`/home/store/${store}`);
  if (options.toDineinSpot) {
    return `/order/store/${store}/mode/${mode || 'dinein'}?brandId=${brand}&${tableQuery(options)}`;
  }
  if (!mode) return directory;
  return link(`${mode === 'pickup' ? '' : '/order'}/store/${store}/mode/${mode}`);
}

function tableQuery({ spot, key }: SdkBrowserOptions): string {
  return `spot=${encode(spot)}&key=${encode(key || 0)}`;
}
