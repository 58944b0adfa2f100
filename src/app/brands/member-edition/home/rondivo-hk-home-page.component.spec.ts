/*
 * Renders the home page and the pre-order banner over a faked browser history and phone storage.
 * It pins the change of greeting at noon, the single run of a pending sign-in step among several
 * kept pages, and how the banner reads, opens and removes the stored order.
 */
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle } from '@test/pages/app';
import { render } from '@test/render';
import { MemberContext } from '../../../core/context/member/member-context';
import { PreOrderBannerComponent } from './pre-order-banner.component';
import { RondivoHkHomePageComponent } from './rondivo-hk-home-page.component';

const HOME = '/app/home/brand/1';
/**
 * Ends in the brand id of HOME, from which the banner builds its key; with another id it would
 * find no record.
 */
const KEY = 'pre-order-context-key-1';

describe('the home page of Rondivo', () => {
  it('greets by the hour, and goes on after a sign-in once, however many pages are kept', async () => {
    vi.setSystemTime(new Date('2026-01-05T11:59'));
    await visit(HOME);
    const pages = [render(RondivoHkHomePageComponent), render(RondivoHkHomePageComponent)];
    expect(pages[0].component.welcome_str).toMatch(/morning$/);

    vi.setSystemTime(new Date('2026-01-05T12:00'));
    const step = vi.fn();
    MemberContext.setSdkHandler(step);
    // Two pages told twice make four calls, of which only the first may find the step.
    for (const { component } of [...pages, ...pages]) component.onAppHomePage();
    await vi.waitFor(() => expect(step).toHaveBeenCalledOnce());
    expect(MemberContext.sdkHandler).toBeNull();
    expect(pages[0].component.welcome_str).toMatch(/afternoon$/);
  });
});

describe('the banner of a saved pre-order', () => {
  // The second record names no store and the third is not valid JSON, so neither yields a heading.
  it.each([
    ['{"storeId":5,"saved":1}', ['Your saved order']],
    ['{"uuid":"U"}', []],
    ['{broken', []],
  ])('for the record %s shows %j', async (record, headings) => {
    const phone = new FakePhone('web');
    phone.stored.set(KEY, record);
    await visit(HOME, { phone });
    const banner = render(PreOrderBannerComponent);
    await settle();
    expect(banner.texts('h2')).toEqual(headings);
  });

  it('opens the order; once closed it stays closed, and the order is gone', async () => {
    const phone = new FakePhone('web');
    phone.stored.set(KEY, '{"storeId":5}');
    await visit(HOME, { phone });
    const banner = render(PreOrderBannerComponent);
    await settle();
    banner.tap('Open it');
    expect(await routerAtRest()).toBe('/order/store/5/order-saved?back=true&brandId=1');

    banner.all('[aria-label=Close]')[0].click();
    await settle();
    expect(phone.stored.has(KEY)).toBe(false);
    // A fresh record is stored after closing, so the empty result shows that the banner stays
    // closed, not merely that it found nothing.
    phone.stored.set(KEY, '{"storeId":6}');
    banner.component.onAppHomePage();
    await settle();
    expect(banner.texts('h2')).toEqual([]);
  });
});
