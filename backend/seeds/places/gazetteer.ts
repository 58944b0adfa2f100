/** The places that maps name, that addresses can be looked up in, and where the stores stand. */
import type { Point } from '../../records.ts';

/** Texts in English and in Chinese, as in "Moon Street|月街". */
export interface Place extends Required<Point> {
  /** Its `backendId` in an address. */
  id: string;
  /**
   * In both languages, as in "Star Court|星閣".
   */
  building: string;
  /**
   * Plain text without a bar, since the number reads the same in both languages.
   */
  streetNo: string;
  /**
   * The name alone; its number is kept apart, so "9" and "Star Street|星街" together make the first
   * line of an address.
   */
  street: string;
  /**
   * The English half matches what a saved address calls its neighborhood, such as "Wan Chai".
   */
  district: string;
  /**
   * The widest part of the address, which a saved address calls admin1. Lantau Island and Manila
   * are written out in the table; the others come from the constants below.
   */
  region: string;
  /**
   * Has to differ from place to place, because the id is made from it. In the table its first
   * digit goes with the region: 1 for Hong Kong Island, 2 for Kowloon, 3 for the New Territories.
   */
  postal: string;
  /**
   * A two-letter country code: HK, or PH for the place in Manila.
   */
  country: string;
}

/**
 * Named once, so that places in one region carry exactly the same text. The region list of the
 * directory writes this name and the next two in the same way.
 */
const ISLAND = 'Hong Kong Island|香港島';
const KOWLOON = 'Kowloon|九龍';
const NEW_TERRITORIES = 'New Territories|新界';

/**
 * Turns a row of the table into a place: '100101' gets the id "place-100101". The five texts are
 * told apart by position only, and their type does not fix how many there are. A row without its
 * building would put the number in its place, move the rest up by one and leave the region
 * undefined. The country comes last because it can be left out; only the row for Manila gives one.
 */
const place = (
  postal: string,
  [building, streetNo, street, district, region]: string[],
  latitude: number,
  longitude: number,
  country = 'HK',
): Place => ({
  id: `place-${postal}`,
  ...{ building, streetNo, street, district, region },
  ...{ postal, latitude, longitude, country },
});

// prettier-ignore
export const places: Place[] = [
  place('100101', ['Star Court|星閣', '9', 'Star Street|星街', 'Wan Chai|灣仔', ISLAND], 22.276, 114.168),
  place('100102', ['Moon Court|月明閣', '21', 'Moon Street|月街', 'Wan Chai|灣仔', ISLAND], 22.2765, 114.1675),
  place('100103', ['Lockhart House|駱克大樓', '120', 'Lockhart Road|駱克道', 'Wan Chai|灣仔', ISLAND], 22.2782, 114.1735),
  place('100201', ['Pier 7|7號碼頭', '7', 'Man Kwong Street|民光街', 'Central|中環', ISLAND], 22.287, 114.161),
  place('100202', ['Pier 4|4號碼頭', '4', 'Man Kwong Street|民光街', 'Central|中環', ISLAND], 22.2875, 114.1585),
  place('100203', ['Exchange Square|交易廣場', '1', 'Connaught Place|康樂廣場', 'Central|中環', ISLAND], 22.284, 114.158),
  place('100204', ['Garden Pavilion|花園茶亭', '19', 'Cotton Tree Drive|紅棉路', 'Central|中環', ISLAND], 22.277, 114.162),
  place('100301', ['Peak Villa|山頂別墅', '8', 'Peak Road|山頂道', 'The Peak|山頂', ISLAND], 22.2712, 114.1499),
  place('100401', ['Harbour Court|海景閣', '33', 'Paterson Street|百德新街', 'Causeway Bay|銅鑼灣', ISLAND], 22.2803, 114.1847),
  place('100501', ['Tong Chong House|糖廠大樓', '28', 'Tong Chong Street|糖廠街', 'Quarry Bay|鰂魚涌', ISLAND], 22.2865, 114.2125),
  place('100601', ['Old Harbour House|舊港大樓', '6', 'Old Main Street|舊大街', 'Aberdeen|香港仔', ISLAND], 22.2485, 114.155),
  place('100602', ['Factory Lofts|工廠大廈', '50', 'Wong Chuk Hang Road|黃竹坑道', 'Wong Chuk Hang|黃竹坑', ISLAND], 22.2477, 114.169),
  place('100701', ['Market House|市集樓', '25', 'Stanley Main Street|赤柱大街', 'Stanley|赤柱', ISLAND], 22.2185, 114.2125),
  place('100801', ['Sea View|海怡樓', '14', 'Belcher’s Street|卑路乍街', 'Kennedy Town|堅尼地城', ISLAND], 22.2822, 114.1285),
  place('200101', ['Temple House|廟街大樓', '40', 'Temple Street|廟街', 'Jordan|佐敦', KOWLOON], 22.306, 114.17),
  place('200102', ['Jordan Centre|佐敦中心', '26', 'Jordan Road|佐敦道', 'Jordan|佐敦', KOWLOON], 22.305, 114.1715),
  place('200201', ['Half Moon Hotel|半月酒店', '22', 'Salisbury Road|梳士巴利道', 'Tsim Sha Tsui|尖沙咀', KOWLOON], 22.295, 114.172),
  place('200301', ['Sai Yeung House|西洋樓', '12', 'Sai Yeung Choi Street|西洋菜街', 'Mong Kok|旺角', KOWLOON], 22.319, 114.1705),
  place('200401', ['Fuk Wing House|福榮樓', '60', 'Fuk Wing Street|福榮街', 'Sham Shui Po|深水埗', KOWLOON], 22.3305, 114.163),
  place('200501', ['Hoi Yuen Centre|開源中心', '88', 'Hoi Yuen Road|開源道', 'Kwun Tong|觀塘', KOWLOON], 22.3115, 114.2235),
  place('200601', ['Garden Estate|花園邨', '5', 'Waterloo Road|窩打老道', 'Kowloon Tong|九龍塘', KOWLOON], 22.3365, 114.1775),
  place('300101', ['Centre Plaza|中心廣場', '18', 'Sha Tin Centre Street|沙田正街', 'Sha Tin|沙田', NEW_TERRITORIES], 22.3815, 114.1885),
  place('300201', ['Sha Tsui House|沙咀大樓', '100', 'Sha Tsui Road|沙咀道', 'Tsuen Wan|荃灣', NEW_TERRITORIES], 22.3705, 114.115),
  place('300301', ['Town Hall Square|大會堂廣場', '2', 'Heung Sze Wui Road|鄉事會路', 'Tuen Mun|屯門', NEW_TERRITORIES], 22.3915, 113.977),
  place('300401', ['Riverside House|河畔樓', '31', 'Kwong Fuk Road|廣福道', 'Tai Po|大埔', NEW_TERRITORIES], 22.4475, 114.1665),
  place('300501', ['Seafront House|海傍樓', '9', 'Man Nin Street|萬年街', 'Sai Kung|西貢', NEW_TERRITORIES], 22.3815, 114.2715),
  place('300601', ['Castle House|青山樓', '77', 'Castle Peak Road|青山公路', 'Yuen Long|元朗', NEW_TERRITORIES], 22.4445, 114.0285),
  place('400101', ['Stilt House|棚屋', '3', 'Kat Hing Street|吉慶街', 'Tai O|大澳', 'Lantau Island|大嶼山'], 22.2535, 113.862),
  place('400102', ['Ferry House|渡輪樓', '1', 'Ngan Wan Road|銀運路', 'Mui Wo|梅窩', 'Lantau Island|大嶼山'], 22.2655, 113.999),
  place('900101', ['Ongpin House|王彬樓', '8', 'Ongpin Street|王彬街', 'Binondo|岷倫洛', 'Manila|馬尼拉'], 14.6, 120.975, 'PH'),
];
