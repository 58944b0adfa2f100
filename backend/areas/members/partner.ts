/*
 * Stores the marketing choice and the partner card, and plays the partner's sign-in page. The
 * login URL leads to that page with a returnUrl; posting the form redirects there with a card
 * number and a fresh token. The profile update accepts such a pair as kavriloCardNo and
 * kavriloToken and links the card.
 */
import { html } from 'hono/html';
import { randomUUID } from 'node:crypto';
import { memberRecord } from '../../accounts/member-record.ts';
import { checkCard } from '../../accounts/profile.ts';
import { answer, type Area, memberOf, Refusal } from '../../area.ts';
import type { Json } from '../../records.ts';

const SIGN_IN = '/stand-ins/partner';
const PARTNER_POINTS = 2400;

/**
 * The form has no action, so it posts to the page's own address and the returnUrl in the query
 * survives.
 */
const signInPage = html`<!doctype html>
  <html lang="en">
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <link rel="icon" href="data:," />
    <title>Partner programme</title>
    <body style="font: 16px/2 system-ui; max-width: 20rem; margin: 3rem auto">
      <h1>Partner programme</h1>
      <form method="post">
        <label>Card number <input name="cardNo" value="912340000012345" /></label>
        <button>Sign in</button>
      </form>
    </body>
  </html>`;

/** The marketing choice of a member or guest, and the partner programme's card. */
export const partner: Area = (app, world) => {
  app.put('/api/v1/crm/member.json', (c) => {
    const member = memberOf(c, world);
    if (!member) throw new Refusal(401, 'no-session', 'Please sign in again.');
    const { marketing, kavriloCardNo, kavriloToken } = c.var.params;
    // A missing choice changes nothing; a given one is text and becomes a boolean.
    const changes: Json = marketing === undefined ? {} : { marketing: marketing === 'true' };
    // Has to run before the card's fields join changes, so that the membership receives the
    // marketing choice alone. Without a membership the empty object takes it and is dropped.
    Object.assign(member.membership ?? {}, changes);
    const extra = member['extra'] as Json | undefined;
    // A missing number counts as '' on both sides, so an empty one is no change for a member
    // without a card.
    const isOther = (kavriloCardNo ?? '') !== (extra?.['kavriloCardNo'] ?? '');
    // A profile repeats the card that is linked already; an empty number unlinks it.
    if (c.var.params['checkKavrilo'] || (kavriloCardNo !== undefined && isOther)) {
      const isKavriloLogin = !!kavriloCardNo && !!kavriloToken;
      // Spreading the old extra first keeps its other fields, such as a referral.
      changes['extra'] = { ...extra, kavriloCardNo, isKavriloLogin };
      changes['kavriloPoint'] = kavriloCardNo ? PARTNER_POINTS : 0;
    }
    return answer(c, memberRecord(world, Object.assign(member, changes)));
  });

  app.get('/api/v1/crm/verify/code.json', (c) => {
    // The result is not used, so a refusal has to come as a throw.
    checkCard(c.var.params['code']);
    return answer(c, { valid: true });
  });

  app.get('/api/v1/crm/kavrilo/loginurl.json', (c) => {
    const address = new URL(SIGN_IN, c.req.url);
    address.searchParams.set('returnUrl', c.var.params['returnUrl'] ?? '');
    return answer(c, address.href);
  });

  app.get(SIGN_IN, (c) => c.html(signInPage));

  app.post(SIGN_IN, async (c) => {
    const back = new URL(c.req.query('returnUrl') ?? '', c.req.url);
    back.searchParams.set('cardNo', new URLSearchParams(await c.req.text()).get('cardNo') ?? '');
    back.searchParams.set('kavriloToken', randomUUID());
    // With 303 the browser fetches the target by GET instead of repeating the post.
    return c.redirect(back, 303);
  });
};
