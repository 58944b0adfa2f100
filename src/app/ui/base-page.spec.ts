/*
 * Exercises the page base through a bare subclass that the router opens at `/brand/:brandId`.
 * `open` sets up the app and navigates, so the constructor and the first life-cycle hooks have run
 * when a test gets its page. The tests then look at timers, the pre-loader, context loading,
 * language and the helpers that read records.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouterTestingHarness } from '@angular/router/testing';
import { setUpApp } from '@test/pages/app';
import { RoutingService } from '../platform/navigation/routing.service';
import { globalContext } from '../util/tessaly';
import { BasePage } from './base-page';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class Page extends BasePage {
  override onRefreshUI = vi.fn();
  override init = vi.fn();

  /**
   * Lets a test choose the period in the address; without `refresh` it is 0, which means never.
   */
  override getUIRefreshInterval(): number {
    return Number(this.navParams.get('refresh') ?? 0);
  }
}

async function open(address: string, data = {}) {
  const app = setUpApp({ routes: [{ path: 'brand/:brandId', component: Page, data }] });
  // Spied on before the navigation, because the page dismisses the pre-loader in
  // `ngAfterViewInit`.
  const dismiss = vi.spyOn(TestBed.inject(RoutingService), 'dismissPreLoader');
  const harness = await RouterTestingHarness.create();
  return { ...app, dismiss, harness, page: await harness.navigateByUrl(address, Page) };
}

describe('BasePage', () => {
  // Three seconds hold three periods of 1000 ms, while 500 ms is refused as too fast and never
  // starts.
  it.each([
    [1_000, 3],
    [500, 0],
  ])('with a period of %d ms refreshes %d times until it is taken down', async (period, times) => {
    // Only the interval functions are faked, so the promises and timeouts used while opening the
    // page still run.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const { page, harness } = await open(`/brand/1?refresh=${period}`);
    vi.advanceTimersByTime(3_000);
    harness.fixture.destroy();
    // Another three seconds after the page is destroyed must add no refresh.
    vi.advanceTimersByTime(3_000);
    expect(page.onRefreshUI).toHaveBeenCalledTimes(times);
  });

  it.each([
    [{}, 1],
    [{ preloader: true }, 0],
  ])('with route data %j dismisses the pre-loader %d times', async (data, times) => {
    expect((await open('/brand/1', data)).dismiss).toHaveBeenCalledTimes(times);
  });

  it('loads and themes the brand of its address before `init`', async () => {
    const { page, http } = await open('/brand/2');
    page.autoContext();
    const request = http.expectOne(({ urlWithParams }) =>
      /context\.json.*brandId=2/.test(urlWithParams),
    );
    expect(page.init).not.toHaveBeenCalled();

    request.flush({ data: { brandId: 2, brand: { id: 2, colors: { primary: '#123456' } } } });
    await vi.waitFor(() => expect(page.init).toHaveBeenCalledOnce());
    expect(document.documentElement.style.getPropertyValue('--P')).toBe('#123456');
    // The page's own `brand` was taken when it was created, so it keeps id 1 although the context
    // has moved on to brand 2.
    expect(page.brand?.id).toBe(1);
  });

  it('switches the language everywhere', async () => {
    const { page } = await open('/brand/1');
    page.setLang('zh-cn');
    const { t, configService, context } = page;
    const languages = [
      t.getCurrentLang(),
      configService.getLocale(),
      context.userLang,
      globalContext().userLang,
    ];
    expect(new Set(languages)).toEqual(new Set(['zh-cn']));
    expect(document.documentElement.lang).toBe('zh-Hans');
  });

  it('reads texts, ids and pictures of records', async () => {
    const { page } = await open('/brand/1');
    // The plain `name` serves English even beside a `name_en`, and also stands in for the empty
    // Thai text.
    const record = { name: 'Tea', name_en: 'Other', name_zh: '茶', name_th: '' };
    expect(['en', 'zh', 'th'].map((code) => page.getLangValue(record, 'name', code))).toEqual([
      'Tea',
      '茶',
      'Tea',
    ]);
    // A `backendId` of 0 still wins over `id`; only a missing one lets 5 through.
    expect([page.getItemId({ id: 5, backendId: 0 }), page.getItemId({ id: 5 })]).toEqual([0, 5]);
    // An empty `logo` object is enough, and a list is accepted as well as a single record; a
    // banner alone does not count.
    expect([
      page.hasImage([{ images: { logo: {} } }]),
      page.hasImage({ images: { banner: {} } }),
    ]).toEqual([true, false]);
  });
});
