/*
 * Holds the help texts as one constant list in which each entry carries both languages. The texts
 * are written as compact rows of four strings, and a single pass at the end turns each row into an
 * object with named fields. The mail link is built first, because the rows join it into their
 * answers while the module loads. The help view hands the finished list to its template and
 * remembers the open question by position.
 */
import { BUILD_SETTINGS } from '../../util/build-settings';

/** A question with its answer, which is HTML. */
export interface FaqEntry {
  /**
   * The questions hold no markup in the list below, unlike the answers.
   */
  question: string;
  /**
   * The same question in Chinese. Both languages travel in one entry, so a change of language
   * needs no second list and leaves the positions as they are.
   */
  question_zh: string;
  /**
   * Line breaks and mail links in here are real tags. A literal less-than sign or ampersand in a
   * new answer therefore has to be written as an HTML entity.
   */
  answer: string;
  /**
   * Has its line breaks and mail links in the same answers as the English text. Whoever adds or
   * removes one there has to do it here too, or the two languages drift apart.
   */
  answer_zh: string;
}

/**
 * Read once, as the module loads. It is the setting that the chat button's mail link uses too, so
 * both lead to the same mailbox.
 */
const MAILBOX = BUILD_SETTINGS.customerServiceEmail;
/**
 * The mailbox goes in twice, as the target of the link and as the words to tap. It enters the HTML
 * as it is, so the setting must not hold characters that HTML reads as markup. The answers add
 * this with a plus sign because they stand in single quotes, where a placeholder would be shown
 * literally. It has to stay above the rows, which use it as soon as they are evaluated.
 */
const MAIL = `<a href="mailto:${MAILBOX}">${MAILBOX}</a>`;

/** Each question in English and Chinese, then its answer in both. */
// prettier-ignore
const ENTRIES: [question: string, question_zh: string, answer: string, answer_zh: string][] = [
  // Membership
  ['How do I become a member?', '如何成為會員？',
    'Open Membership and enter your phone number or e-mail address. We send a code to check it, and ask for a few details.',
    '開啟「會員」，輸入電話號碼或電郵地址。我們會傳送驗證碼，再請您填寫幾項資料。'],
  ['I did not get my code. What now?', '收不到驗證碼怎麼辦？',
    'Check the number or the address, and look among your junk mail.<br>After a minute you can ask for a new code on the same page.',
    '請檢查號碼或地址是否正確，並查看垃圾郵件。<br>一分鐘後，您可在同一頁面索取新的驗證碼。'],
  ['I have forgotten my password.', '忘記了密碼怎麼辦？',
    'Tap the question below the password when you sign in. A code to your phone or mailbox lets you choose a new one.',
    '登入時按密碼下方的「忘記密碼」，以電話或電郵收取驗證碼，即可設定新密碼。'],
  ['How do I change my personal details?', '如何更改個人資料？',
    'Open Membership, then Personal details. What cannot be changed there, we change for you: write to ' + MAIL + '.',
    '開啟「會員」，再按「個人資料」。未能自行更改的項目，請電郵至 ' + MAIL + '，由我們代為更改。'],
  ['How do I move up a tier?', '如何升級？',
    'What you spend as a member counts. Your membership page shows how far it is to the next tier.',
    '會員消費均會計算在內。會員頁面會顯示距離下一級別尚欠多少。'],
  // Points and coupons
  ['How do I collect points?', '如何賺取積分？',
    'Sign in before you order, or show your member code at the counter before you pay.',
    '點餐前先登入，或於櫃檯付款前出示會員碼。'],
  ['When do my points expire?', '積分何時到期？',
    'The date stands beside your points on the membership page. Points that you have not used by then are gone.',
    '到期日顯示於會員頁面的積分旁。逾期未用的積分將會失效。'],
  ['Can I also collect points in a partner’s programme?', '可以同時賺取合作夥伴的積分嗎？',
    'Yes, where the checkout asks for a partner’s member number. Enter it before you pay; we cannot add it later.',
    '可以。如結帳頁面設有夥伴會員號碼一欄，請於付款前填寫，其後未能補登。'],
  ['Can I give my points to somebody else?', '可以把積分轉贈他人嗎？',
    'Where your membership page has the button Share points, yes. Points that were accepted cannot be taken back.',
    '如會員頁面設有「分享積分」，即可轉贈。對方接收後，積分不能取回。'],
  ['How do I use an e-coupon?', '如何使用電子優惠券？',
    'Choose it at the checkout, or show it at the counter. Each coupon says where and until when it is valid.',
    '可於結帳時選用，或於櫃檯出示。每張優惠券均列明適用地點及有效期。'],
  // Ordering
  ['How do I order online?', '如何網上點餐？',
    'Scan the code on your table, or choose a store and how you want to order.<br>Put your meal together, then pay.',
    '掃描餐桌上的二維碼，或選擇分店及點餐方式。<br>選好餐點後付款即可。'],
  ['Where do you deliver?', '送餐範圍包括哪些地區？',
    'Enter your address under Delivery. You see the stores that deliver there, if there are any.',
    '於「外送」輸入地址，即可查看可送達的分店。'],
  ['What does delivery cost?', '送餐費用是多少？',
    'That depends on the store and the address. The checkout shows the charge before you pay. Picking up your order yourself is free of it.',
    '視乎分店及地址而定，結帳頁面會於付款前列明。自取則毋須支付送餐費。'],
  ['Where do I pick up my order?', '在哪裏取餐？',
    'At the store that you have chosen. Its address and the time stand on the page of your order.',
    '於您所選的分店。地址及取餐時間顯示於訂單頁面。'],
  ['How can I pay?', '可以用甚麼方式付款？',
    'The checkout shows every way to pay that the store accepts, such as cards and mobile wallets.',
    '結帳頁面會列出該分店接受的所有付款方式，例如信用卡及電子錢包。'],
  ['Is there a limit to what I can order?', '點餐數量有限制嗎？',
    'Some dishes are limited, and some stores ask for a smallest amount. We tell you before you pay. For a party, please call the store.',
    '部分餐點設有限量，部分分店設有最低消費，付款前均會說明。多人聚會請致電分店。'],
  ['How do I know that you have my order?', '如何確認訂單已成功？',
    'After paying you see its number and how far it is. You find it again under My orders.',
    '付款後會顯示訂單編號及進度，其後可於「我的訂單」查閱。'],
  ['Can I change or cancel my order?', '可以更改或取消訂單嗎？',
    'It goes to the kitchen at once, so please call the store right away. Its number stands on the page of your order.',
    '訂單會即時送往廚房，請立即致電分店。電話號碼顯示於訂單頁面。'],
  ['I see an error. Has my order gone through?', '出現錯誤訊息，訂單是否已完成？',
    'Look under My orders before you try again. If you were charged and find no order there, write to ' + MAIL + '.',
    '重試之前，請先查看「我的訂單」。如已扣款但找不到訂單，請電郵至 ' + MAIL + '。'],
  // Everything else
  ['Does my account work in another region?', '會員帳戶可在其他地區使用嗎？',
    'Each region has its own membership, with its own points and coupons. You can join in both with the same number.',
    '各地區的會員計劃獨立運作，積分及優惠券不能互通。您可用同一號碼分別登記。'],
  ['What do you do with my personal data?', '你們如何處理我的個人資料？',
    'The privacy notice says what we keep and why. You find it in the settings, under About us.',
    '私隱聲明列明我們保存的資料及用途，可於「設定」的「關於我們」查閱。'],
  ['How do I stop your promotional messages?', '如何停止接收推廣訊息？',
    'Say so under Personal details. Notifications on your phone are switched off in its own settings.',
    '可於「個人資料」選擇不接收。手機通知則可於手機設定中關閉。'],
  ['Which other terms apply?', '還有哪些條款適用？',
    'You find the terms in the settings, under About us. If your question is still open, write to ' + MAIL + '.',
    '所有條款可於「設定」的「關於我們」查閱。如仍有疑問，請電郵至 ' + MAIL + '。'],
];

/** Both languages, despite its name. */
export const faqList_en: readonly FaqEntry[] = ENTRIES.map(
  ([question, question_zh, answer, answer_zh]) => ({ question, question_zh, answer, answer_zh }),
);
