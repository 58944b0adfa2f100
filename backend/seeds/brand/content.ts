/** Half Moon's own words, and what it asks whoever writes to its customer service. */
import type { Json } from '../../records.ts';
import { bilingual } from './writing.ts';

/** The menu shows it as well, as the store's information. */
export const aboutUs: Json = {
  id: 1,
  trigger: ['about-us'],
  mime: 'text/html',
  ...bilingual('title', 'Our story|我們的故事'),
  ...bilingual(
    'body',
    '<p>Half Moon opened in 1987 with six tables, one wok and a dough that rests overnight.</p><p>We still pull every noodle by hand, <b>when your order reaches the kitchen</b>. The tea comes from three families whom we visit each spring.</p><p>Come hungry, and bring a friend.</p>|<p>半月於1987年開業，只有六張枱、一隻鑊，以及靜置一晚的麵糰。</p><p>時至今日，每碗麵仍然<b>收到訂單才人手拉製</b>。茶葉來自三個家族茶園，我們每年春天都會親身到訪。</p><p>帶着好胃口，約埋朋友一起來。</p>',
  ),
};

/**
 * `more` is spread last, so it can add members or replace those before it, and leaving it out adds
 * nothing. A field that isn't required simply has no `required` member.
 */
const field = (name: string, input: string, title: string, more?: Json): Json => ({
  name,
  input,
  ...bilingual('title', title),
  ...more,
});
/**
 * One shared fragment, given to the name, the e-mail and the message.
 */
const REQUIRED = { required: true };

/**
 * Reaches the app as `context.form.contactUsFields` of the start document. A customer can leave
 * out the phone, the type and the day of the visit.
 */
export const contactUsFields: Json[] = [
  field('custName', 'text', 'Your name|姓名', REQUIRED),
  field('phone', 'phone', 'Phone|電話'),
  field('custEmail', 'email', 'E-mail|電郵', REQUIRED),
  field('type', 'text', 'What is it about?|查詢類別', { options: [{ value: 'any' }] }),
  field('visitDate', 'date', 'Day of your visit|光臨日期'),
  field('message', 'textarea', 'Your message|您的訊息', REQUIRED),
];
