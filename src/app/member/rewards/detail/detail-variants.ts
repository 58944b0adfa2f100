import type { OfferInput } from '../common/records';
import type { DetailActions, DetailFacts } from './detail-buttons';

/** What differs between the pages that show one coupon or reward. */
export interface DetailVariant {
  /** The width in px from which the page has its wide form. */
  wideFrom: number;
  /** The picture stands beside the words. */
  hasColumns: boolean;
  /** Width divided by height. */
  ratio: number;
  picture(input: OfferInput, language?: string | null): string | undefined;
  /** Whose end stands below the title. The reward's shows at the foot unless it can be read there. */
  dated?: 'reward' | 'offer';
  /** Instructions and terms follow the description. */
  hasTerms: boolean;
  wide: DetailActions;
  narrow: DetailActions;
  /** Back leads from the list to here again after a redemption. */
  keepsBack: boolean;
  /** On the web, the member reads that the redemption has succeeded. */
  tellsSuccess: boolean;
  /** Dialogs close when the host's browser has opened the menu. */
  closesDialogs: boolean;
  /** What holds on this page whatever the brand has set. */
  facts?: Partial<DetailFacts>;
}

const imagesOf = ({ offer, reward }: OfferInput) =>
  [offer?.reward, reward].map((record) => record?.images?.['default']);

const scan = ['scan', 'qr_code_scanner'] as const;
const order = ['order', 'phone_iphone'] as const;

export const WEB_DETAIL: DetailVariant = {
  wideFrom: 840,
  hasColumns: false,
  ratio: 343 / 220,
  picture: (input) =>
    imagesOf(input)
      .flatMap((image) => [image?.url, image?.url_zh])
      .find(Boolean),
  dated: 'reward',
  hasTerms: true,
  wide: [scan, order, ['use'], ['redeem']],
  narrow: [scan, ['use'], ['redeem']],
  keepsBack: true,
  tellsSuccess: true,
  closesDialogs: true,
};

export const APP_DETAIL: DetailVariant = {
  wideFrom: 600,
  hasColumns: true,
  ratio: 1.5,
  picture: (input) => {
    const images = imagesOf(input);
    return [...images.map((one) => one?.url), ...images.map((one) => one?.url_zh)].find(Boolean);
  },
  dated: 'offer',
  hasTerms: true,
  wide: [['use'], ['redeem'], scan, order],
  narrow: [['redeem'], scan, ['use', 'book_online']],
  keepsBack: false,
  tellsSuccess: false,
  closesDialogs: false,
};
