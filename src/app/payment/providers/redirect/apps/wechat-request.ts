import { parseUrl } from '../../../../core/backend/profile/own-hosts';

/** What the plugin must know of the phone app in which it runs. */
interface OwnApp {
  isPrd: boolean;
  universalLink?: string;
  appScheme?: string;
}

/**
 * The options of the "WechatHK" plugin. The back end signs them into the query of the payment's
 * address; without the signature, the merchant or the address that confirms there is no request.
 */
export function weChatRequest(paymentUrl: string | undefined, app: OwnApp) {
  const url = paymentUrl && parseUrl(paymentUrl);
  if (!url) return undefined;
  const query: Partial<Record<string, string>> = Object.fromEntries(url.searchParams);
  const { returnurl: returnUrl, hash: dataHash, merchantid: merchantId } = query;
  if (!returnUrl || !dataHash || !merchantId) return undefined;
  return {
    merchantId,
    merchantTId: query['merchant_tid'],
    orderNum: query['ordernum'],
    amt: query['amt'],
    currency: query['currency'],
    paymethod: query['paymethod'] || '42',
    locale: query['locale'],
    storeId: query['storeid'] || '1',
    dataHash,
    isPrd: app.isPrd,
    domainUrl: url.origin,
    universalLink: app.universalLink ?? '',
    salt: query['salt'],
    datetime: query['datetime'],
    notifyUrl: query['notifyurl'],
    version: query['version'],
    appScheme: app.appScheme ?? '',
    customizedData: query['customizeddata'],
    fullUrl: paymentUrl,
    returnUrl,
  };
}
