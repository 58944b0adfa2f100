/** What the drop-in offers here, and how it is set up. */
import type { PaymentConfig } from '../../../../core/context/init/init-document';
import type { DropInMethods } from '../../../../payment';

export interface DropInPlace {
  container: string | null;
  inMiniProgram: boolean;
  android: boolean;
  /** The brand is that of the gvl edition, which takes every payment through the drop-in. */
  isEdition: boolean;
  /** The names of the methods that the edition does not want. */
  unwanted?: readonly string[];
}

/** The name by which the edition's list knows each type. */
const LIST_NAMES: Partial<Record<string, string>> = {
  paywithgoogle: 'googlepay',
  alipay_wap: 'alipay',
  applepay: 'applepay',
  scheme: 'scheme',
  alipay: 'alipay',
};

const LOCALES: Partial<Record<string, string>> = {
  en: 'en-US',
  fr: 'fr-FR',
  ja: 'ja-JP',
  jp: 'ja-JP',
  ko: 'ko-KR',
  ru: 'ru-RU',
  zh: 'zh-TW',
  'zh-cn': 'zh-CN',
};

const isAlipay = (type: string) => type.startsWith('alipay');

export function offeredMethods(methods: DropInMethods, place: DropInPlace): DropInMethods {
  const keep = (test: (type: string) => boolean) => ({
    ...methods,
    paymentMethods: methods.paymentMethods?.filter(({ type }) => test(type)),
  });
  if (place.container === 'alipay-cn') return { ...keep(isAlipay), storedPaymentMethods: [] };
  if (place.inMiniProgram || !place.isEdition) return keep((type) => !isAlipay(type));

  const { unwanted, android } = place;
  const isUnwanted = (type: string) =>
    unwanted?.length ? unwanted.includes(LIST_NAMES[type] ?? '') : isAlipay(type);
  const otherPhonesWallet = android ? 'applepay' : 'paywithgoogle';
  return keep((type) => !isUnwanted(type) && type !== otherPhonesWallet);
}

/** The drop-in's configuration, but for its callbacks. */
export function dropInSettings(
  methods: DropInMethods,
  config: PaymentConfig,
  { language, isPrd }: { language: string; isPrd: boolean },
) {
  const { key, clientKey } = config;
  const isLive = 'isPrd' in config ? config['isPrd'] : isPrd;
  return {
    paymentMethodsResponse: methods,
    originKey: clientKey ? undefined : key,
    clientKey,
    locale: LOCALES[language],
    environment: isLive ? 'live' : 'test',
    openFirstPaymentMethod: false,
    showPayButton: true,
    paymentMethodsConfiguration: {
      card: { enableStoreDetails: true },
      paywithgoogle: {
        ...methods.extra?.google,
        environment: isPrd || isLive ? 'PRODUCTION' : 'TEST',
      },
      applepay: { ...methods.extra?.apple },
    },
  };
}
