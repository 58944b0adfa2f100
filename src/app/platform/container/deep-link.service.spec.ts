import { TestBed } from '@angular/core/testing';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { DeepLinkService } from './deep-link.service';

it('queues what a link asks for, until the link has been taken out of the address', async () => {
  await visit(
    '/test/deeplink/store/500?addItemId=500-ITEM1,500-ITEM2&addDiscountCode=ABCD&addOfferId=MYOFFER1&sid=ABCDEFGH&p1=v1&p2=v2',
  );
  const links = TestBed.inject(DeepLinkService);
  const entries = history.length;

  links.processUrl();
  expect(links.orderActions).toMatchObject([
    { action: 'addItem', params: { itemId: '500-ITEM1' }, auto: false },
    { action: 'addItem', params: { itemId: '500-ITEM2' }, auto: false },
    { action: 'addDiscountCodes', params: { code: 'ABCD' }, auto: false },
    { action: 'addCrmOffer', params: { offerId: 'MYOFFER1', flow: 'order' }, auto: false },
  ]);
  expect(localStorage.getItem('session')).toBe('"ABCDEFGH"');

  links.processUrl(true);
  links.processUrl(true);
  expect(await routerAtRest()).toBe('/test/deeplink/store/500?p1=v1&p2=v2');
  expect(history.length).toBe(entries);
  expect(links.popOrderActions()).toHaveLength(8);
  expect(links.orderActions).toEqual([]);
});
