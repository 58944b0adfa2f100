/** Half Moon's loyalty programme: its settings, and what it asks of its members. */
import type { Json } from '../records.ts';
import { tiers } from './tiers.ts';
import { bilingual } from './writing.ts';

/**
 * The feature list is also the base of the wallet programme, which spreads it and adds 'ecredit',
 * so a feature added here turns up there too. In the referral template, %s marks where the
 * member's code goes; it stands once in each language and has to survive any rewording.
 */
export const crm: Json = {
  id: 31,
  brandId: 1,
  type: 'tessaly',
  ...bilingual('name', 'Half Moon Club|半月會'),
  pointToMoneyRatio: 10,
  features: [
    'registration',
    'referral',
    'save-store',
    'account-deletion',
    'news',
    'inbox',
    'stampcard',
    'point',
    'point-as-cash',
    'profile-picture',
  ],
  showMemberQr: true,
  memberTierPolicies: tiers,
  /** In months. */
  earliestRenewablePeriod: 2,
  referralMsgTemplate: {
    ...bilingual('name', 'Tea with me?|一起飲茶？'),
    ...bilingual(
      'template',
      'Join Half Moon Club with my code %s, and your first tea is on the house.|用我的推薦碼 %s 加入半月會，首杯茶免費。',
    ),
  },
  accountDeleteType: 'backend',
  recruitable: true,
  googleClientId: 'half-moon.apps.example',
  facebookClientId: '31003100',
};

/**
 * A field is optional and locked unless the last argument says otherwise, since that is spread
 * over these defaults. It can also bring members that have no default, such as the options of a
 * gender.
 */
const field = (name: string, input: string, title: string, example = '', more: Json = {}) => ({
  name,
  input,
  required: false,
  editable: false,
  ...bilingual('title', title),
  ...bilingual('example', example),
  ...more,
});

/**
 * Named to keep the rows below short; the phone and the first name use it.
 */
const required = { required: true };

/**
 * The value is the same in every language, and only the display is translated: 'F' is shown as
 * "Female" or "女".
 */
const choice = (value: string, display: string) => ({ value, ...bilingual('display', display) });

/**
 * Handed to the gender field as its options, in the order in which they stand.
 */
const genders = [choice('F', 'Female|女'), choice('M', 'Male|男'), choice('O', 'Other|其他')];

/**
 * Other programmes pick from this list by name. The filter keeps the order found here, whatever
 * order the names are asked in, and a name that is not here is dropped without an error, so
 * renaming a field can quietly shorten a form. The e-mail, gender and home district are editable;
 * the phone, both names and the birthday keep the default and are not.
 */
export const regFields = [
  field('phone', 'phone', 'Mobile number|手機號碼', '5123 4567|5123 4567', required),
  field('firstName', 'text', 'First name|名字', 'Siu Ming|小明', required),
  field('lastName', 'text', 'Last name|姓氏', 'Chan|陳'),
  field('email', 'email', 'E-mail|電郵', 'name@mail.example|name@mail.example', { editable: true }),
  field('gender', 'text', 'Gender|性別', '', { options: genders, editable: true }),
  field('birthdate', 'date', 'Birthday|生日'),
  field('livingDistrict', 'region', 'Home district|居住地區', '', { editable: true }),
];

/**
 * The code is text so that it keeps its plus sign, and it is paired with the two-letter code of
 * its country.
 */
export const countryCodes = [
  { code: '+852', country: 'HK' },
  { code: '+60', country: 'MY' },
  { code: '+44', country: 'GB' },
];

/** Read through a link, and ticked, before somebody joins. */
export const joiningAgreements = [
  {
    id: 15,
    enabled: true,
    trigger: ['register'],
    passive: true,
    mime: 'text/html',
    ...bilingual('title', 'Terms of membership|會員條款'),
    ...bilingual(
      'body',
      '<p>Points are added when an order is paid, and last for a year.</p>|<p>積分於付款後存入，有效期為一年。</p>',
    ),
  },
  {
    id: 16,
    enabled: true,
    trigger: ['register'],
    passive: true,
    activeAccept: true,
    mime: 'text/html',
    ...bilingual('title', 'House rules|會所守則'),
    ...bilingual(
      'body',
      '<p>One membership to a person. Please bring it along.</p>|<p>每人只限一個會籍，請隨身攜帶。</p>',
    ),
  },
];

/** What the directory tells of the brand beside its stores. */
export const brandPage = {
  handle: 'half-moon',
  links: {
    byodTc: { url: '/files/privacy.pdf' },
    regTc: { url: '/files/privacy.pdf' },
    privacyPolicy: { url: '/files/privacy.pdf' },
    aboutUs: { url: '/files/survey.html' },
  },
};
