/*
 * Answers forms posted by a payment page with the provider's page for the charge they name, and
 * lets the phone app confirm a WeChat payment. Both find the charge through `knownCharge`, which
 * refuses an unknown id with 404.
 */
import { answer, type Area, idOf, Refusal } from '../area.ts';
import { chargePage } from './provider-page.ts';
import { knownCharge, settle } from './settle.ts';

export const FORM_TARGET = '/stand-ins/form';
export const WECHAT_CONFIRMATION = '/api/v1/pay/mpay';

/** Where the providers take their forms, and where the phone app confirms a WeChat payment. */
export const redirectProviders: Area = (app, world) => {
  for (const [address, field] of [
    [`${FORM_TARGET}/:merchant?`, 'chargeId'],
    ['/stand-ins/enets/GW2/TxnReqListenerToHost', 'payload'],
  ]) {
    app.post(address, async (c) => {
      const form = await c.req.parseBody();
      return c.html(chargePage(knownCharge(world, form[field])));
    });
  }

  app.post(`${WECHAT_CONFIRMATION}/:file`, (c) => {
    const charge = knownCharge(world, idOf(c));
    if (c.var.params['rspCode'] === '100') settle(world, charge, 'paid');
    // Judged by the charge, not the code: `settle` cancels a charge whose order is no longer
    // paying, and a charge already paid answers again.
    if (charge.state !== 'paid') throw new Refusal(406, 'not-paid', 'This payment was not made.');
    return answer(c, [charge.order]);
  });
};
