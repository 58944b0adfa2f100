/** Half Moon's loyalty programme: its settings, and what it asks of its members. */
import type { Json } from '../../records.ts';
import { tiers } from '../members/tiers.ts';
import { bilingual } from './writing.ts';

/**
 * Becomes `context.crm` of the start document. The entries of `features` are the names that the
 * menus ask for with the prefix `crm:`, so removing `stampcard` here also concerns each menu entry
 * that needs `crm:stampcard`. In the referral message `%s` marks the place of the member's code,
 * and every translation has to keep it. The two `bilingual` calls there don't clash, because each
 * prefixes its keys with its own member name.
 */
export const crm: Json = {
  id: 31,
  brandId: 1,
  type: 'tessaly',
  ...bilingual('name', 'Half Moon Club|半月會'),
  pointToMoneyRatio: 10,
  ecreditStoreId: 40,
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
 * Writes `required` and `editable` out as false, and `more` comes last so that it can turn them
 * on. The birthday passes neither an example nor extras, so it is optional, can't be edited and
 * has an empty example without translations.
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
 * Shared by the phone number and the first name, the only two fields that somebody has to fill in
 * to register.
 */
const required = { required: true };

/**
 * The value stays the same in every language, and only the display is translated: `F` comes with
 * `display`, `display_zh`, `display_th` and so on.
 */
const choice = (value: string, display: string) => ({ value, ...bilingual('display', display) });

/**
 * The options of the `gender` field. The texts have to keep the order of languages that
 * `bilingual` expects, even where two are the same word, as in `Perempuan|Perempuan`.
 */
const genders = [
  choice('F', 'Female|女|หญิง|Perempuan|Perempuan'),
  choice('M', 'Male|男|ชาย|Laki-laki|Lelaki'),
  choice('O', 'Other|其他|อื่น ๆ|Lainnya|Lain-lain'),
];

/**
 * Sent to the app as `context.form.regFields`. Only the e-mail, the gender and the home district
 * are marked as editable. Where a field has extras but no example, the empty string has to be
 * passed to hold the place, or the extras would be taken for the example.
 */
export const regFields = [
  field(
    'phone',
    'phone',
    'Phone number|電話號碼|หมายเลขโทรศัพท์|Nomor telepon|Nombor telefon',
    '5123 4567|5123 4567',
    required,
  ),
  field(
    'firstName',
    'text',
    'First name|名字|ชื่อ|Nama depan|Nama pertama',
    'Siu Ming|小明',
    required,
  ),
  field('lastName', 'text', 'Last name|姓氏|นามสกุล|Nama belakang|Nama keluarga', 'Chan|陳'),
  field('email', 'email', 'E-mail|電郵|อีเมล|Email|E-mel', 'name@mail.example|name@mail.example', {
    editable: true,
  }),
  field('gender', 'text', 'Gender|性別|เพศ|Jenis kelamin|Jantina', '', {
    options: genders,
    editable: true,
  }),
  field('birthdate', 'date', 'Birthday|生日|วันเกิด|Tanggal lahir|Hari lahir'),
  field(
    'livingDistrict',
    'region',
    'Home district|居住地區|เขตที่อยู่|Distrik tempat tinggal|Daerah kediaman',
    '',
    { editable: true },
  ),
];

/**
 * The form's preselected `countryCode`, `+852`, is set apart from this list in the start document,
 * so the two have to be changed together.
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
    ...bilingual(
      'title',
      'Terms of membership|會員條款|เงื่อนไขสมาชิก|Ketentuan keanggotaan|Terma keahlian',
    ),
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
    ...bilingual('title', 'House rules|會所守則|กฎของสมาชิก|Aturan anggota|Peraturan ahli'),
    ...bilingual(
      'body',
      '<p>One membership to a person. Please bring it along.</p>|<p>每人只限一個會籍，請隨身攜帶。</p>',
    ),
  },
];

/**
 * The default for `more` is replaced, not merged. An agreement that passes `{ activeAccept: true
 * }` therefore has no `passive` member at all, and one that wants both has to name both, as
 * agreement 16 does in its own record.
 */
const memberAgreement = (
  id: number,
  trigger: string,
  title: string,
  body: string,
  more: Json = { passive: true },
) => ({
  id,
  enabled: true,
  trigger: [trigger],
  mime: 'text/html',
  ...bilingual('title', title),
  ...bilingual('body', body),
  ...more,
});

/**
 * The ids carry on from the joining agreements, because all of them end up in one list. Each has a
 * single trigger for its own moment. Only the one for deleting an account has to be accepted
 * actively. The texts have just two parts, so these records get no Thai, Indonesian or Malay
 * members.
 */
export const memberAgreements = [
  memberAgreement(
    17,
    'referral',
    'Terms of invitations|推薦條款',
    '<p>Both of you get 100 points with your friend’s first paid order.</p>|<p>好友首次付款後，雙方各得 100 分。</p>',
  ),
  memberAgreement(
    18,
    'marketing',
    'News and offers|推廣訊息',
    '<p>We write once a month at most. You can stop it here at any time.</p>|<p>每月最多一封，您可隨時在此取消。</p>',
  ),
  memberAgreement(
    19,
    'delete-member',
    'What goes with your account|刪除帳戶須知',
    '<p>Points, coupons and stamps are lost at once, and <b>cannot be brought back</b>. Receipts stay with us for seven years, as the law asks.</p>|<p>積分、優惠券及印花會即時失效，<b>無法恢復</b>。按法例要求，收據會保存七年。</p>',
    { activeAccept: true },
  ),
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
