/*
 * Checks how the page of saved cards talks to the back end, with and without the aggregator's
 * configuration. `open` prepares the brand and the member, renders the page and answers its first
 * request with two cards; the tests then act on a card, inspect the request that follows, answer
 * it and look at the list.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { CrmDialogService } from '../../../shared/member/dialogs/crm-dialog.service';
import { PaymentMethodsComponent } from './payment-methods.component';

/**
 * The slash in the value shows whether the token is escaped on its way into an address or a query.
 */
const VISA = { id: 1, value: 'tok/1', last4: '4242' };
const MASTER = { value: 'tok2', last4: '4444', isDefault: true };

/** The page of a brand with these ways to pay. Every question is answered with "confirm". */
function open(payments: PaymentConfig[]) {
  // The brand's payments must be in place before rendering, since the component reads them while
  // its fields are initialised.
  openBistro({ context: { payments } });
  const http = TestBed.inject(HttpTestingController);
  signInMei();
  vi.spyOn(TestBed.inject(CrmDialogService), 'showAlert').mockImplementation(
    (_title, _text, callback) => void callback?.('confirm'),
  );
  const view = render(PaymentMethodsComponent);
  // `match` takes the requests it returns off the open list, so each call sees only those made
  // since the last one.
  const next = () => http.match(({ url }) => url.includes('pay/token')).at(-1);
  next()!.flush({ data: [VISA, MASTER] });
  return { ...view, next, cards: () => view.texts('[role=listitem] b') };
}

// Without the aggregator a card is removed by its id in the path, with it by its token in the
// query.
it.each([
  [[], 0, 'DELETE /api/v1/pay/token/1.json', {}],
  [[{ id: 9, gateway: 'bizforest' }], 0, 'DELETE /api/v1/pay/token.json', { tokenId: 'tok%2F1' }],
  // Without an id, it still names the card.
  [[{ id: 9, gateway: 'bizforest' }], 1, 'DELETE /api/v1/pay/token.json', { tokenId: 'tok2' }],
])('with the payments %j, card %d is removed by "%s"', (payments, row, address, query) => {
  const { all, next, cards } = open(payments);
  const before = cards();
  all('[role=listitem] button')[row].click();
  const request = next()!;
  const { method, url, params } = request.request;
  expect(`${method} ${new URL(url, location.href).pathname}`).toBe(address);
  for (const [name, value] of Object.entries(query)) {
    // The query is decoded once, so an expected `tok%2F1` means that the token itself was escaped
    // before it became a parameter.
    expect(decodeURIComponent(params.toString())).toContain(`${name}=${value}`);
  }
  request.flush({ data: {} });
  expect(cards()).toEqual(before.filter((_, position) => position !== row));
});

it('the aggregator can be told which card comes first', () => {
  const { component, next, cards } = open([{ id: 9, gateway: 'bizforest' }]);
  // The first card has no default flag yet; the second, already the default, would send nothing.
  component.setDefaultCard(component.cardsToken![0]);
  const request = next()!;
  expect(request.request.method).toBe('PUT');
  expect(request.request.url).toContain('/api/v1/pay/token/tok%2F1.json');
  expect(String(request.request.body)).toMatch(/mode=urlencoded&isDefault=true&paymentId=9/);
  request.flush({ data: {} });
  expect(cards()[0]).toContain('4242');
  expect(component.cardsToken!.map(({ isDefault }) => !!isDefault)).toEqual([true, false]);
});
