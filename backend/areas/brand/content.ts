/*
 * Takes enquiries into `world.enquiries` after checking them against the form's required fields,
 * and renders a session's orders as an HTML page.
 */
import { html } from 'hono/html';
import { answer, type Area, refuse } from '../../area.ts';
import { providerDocument } from '../../payments/provider-page.ts';
import type { Json } from '../../records.ts';

/** What guests write to the customer service, and the page of a session's orders. */
export const content: Area = (app, world) => {
  app.post('/api/v1/crm/email/customerservice.json', (c) => {
    const { params } = c.var;
    const fields = (world.init.context['form'] as { contactUsFields: Json[] }).contactUsFields;
    // An empty text counts as missing too. Only the first missing field is named in the refusal.
    const missing = fields.find(({ name, required }) => required && !params[String(name)]);
    if (missing) {
      return refuse(c, 400, 'missing-field', `Please fill in "${String(missing['title'])}".`);
    }
    world.enquiries.push({ ...params });
    return answer(c, { success: true });
  });

  // A table's code has the same address.
  app.get('/scan', (c, next) => {
    const { page, session = '' } = c.req.query();
    if (page !== 'brand-summary') return next();
    const member = world.sessions.get(session);
    // An unknown session gives no member, so the page says that there are no orders instead of
    // refusing.
    const orders = [...world.orders.values()].filter(
      (order) => member && world.saleOf(order).buyer?.id === member.id,
    );
    const rows = orders.map((order) => {
      const store = world.store(order.storeId)?.name ?? '';
      // The `html` tag escapes the values put into it, so a store name with "&" or "<" shows as
      // text.
      return html`<p><b>${order.id}</b> ${store}<br />$ ${order['grandTotal']}</p>`;
    });
    return c.html(providerDocument('Your orders', rows.length ? rows : 'There are no orders yet.'));
  });
};
