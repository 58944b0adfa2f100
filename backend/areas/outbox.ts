import { html } from 'hono/html';
import type { Area } from '../area.ts';
import { providerDocument } from '../payments/provider-page.ts';

const OUTBOX = '/stand-ins/outbox';

/** The texts and mails that would have gone out, newest first. Their links can be tapped. */
export const outbox: Area = (app, world) => {
  app.get(OUTBOX, (c) => {
    const messages = world.outbox
      .toReversed()
      .map(({ to, text }) => html`<p><b>${to}</b><br />${linked(text)}</p>`);
    return c.html(providerDocument('Outbox', messages.length ? messages : 'Nothing was sent yet.'));
  });
};

function linked(text: string) {
  const [before, address] = text.split(/(?=\/auth\/)/);
  return address ? html`${before}<a href="${address}">${address}</a>` : before;
}
