import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { type AppOptions, settle, setUpApp } from '@test/pages/app';
import { alertText } from '@test/pages/root';
import { signInMei } from '@test/records/member';
import { render, words } from '@test/render';
import { Subject } from 'rxjs';
import { daily } from '../../../../../backend/seeds/brand/writing';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { CrmDialogService } from '../dialogs/crm-dialog.service';
import { CrmBasePage } from './crm-base-page';
import { CrmBaseComponent } from './crm-base.component';
import { CrmContentKey } from './crm-content-key';
import { ProfilePrompt } from './profile-prompt';

@Component({ selector: 'app-page', template: '', changeDetection: ChangeDetectionStrategy.Eager })
class PageComponent extends CrmBasePage {}

@Component({ selector: 'app-part', template: '', changeDetection: ChangeDetectionStrategy.Eager })
class PartComponent extends CrmBaseComponent {}

function open(options: AppOptions = {}) {
  const routes = [
    { path: '**', children: [] },
    { path: '**', outlet: 'modal', children: [] },
  ];
  const { http } = setUpApp({ routes, ...options });
  signInMei();
  return { http, page: render(PageComponent).component };
}

function buttons(): HTMLElement[] {
  TestBed.tick();
  return [...document.querySelectorAll<HTMLElement>('mat-dialog-container button')];
}

function alertShown(): string | null {
  TestBed.tick();
  return alertText();
}

const arrivesAt = (address: string) =>
  vi.waitFor(() => expect(TestBed.inject(Router).url).toContain(address));

describe('a failed call', () => {
  it.each([
    [{ status: 500, error: '<b>Down</b>' }, '500: <b>Down</b>'],
    [{ status: 401, error: { message: 'Wrong code' } }, '401: Wrong code'],
    [{ status: 406, error: 'TABLE_EXPIRED' }, 'Ordering session expired.'],
    [new Error('timeout error'), expect.stringMatching(/connect|network/i)],
  ])('%j is told as "%s"', (error, alert) => {
    open().page.showError(error, false);
    expect(alertShown()).toEqual(alert);
  });

  it('with 401 signs out when its one alert closes, and asks to sign in', async () => {
    const { page } = open();
    page.showError({ status: 401 });
    page.showError({ status: 401 });
    expect([buttons().length, page.context.isMember()]).toEqual([1, true]);
    buttons()[0].click();
    await vi.waitFor(() => expect(page.context.member).toBeNull());
    expect(page.configService.getSessionId()).toBeFalsy();
    await arrivesAt('(modal:auth/login/brand/1)');
  });
});

describe('the way into ordering', () => {
  function goOrdering(...stores: object[]): void {
    open({ brand: { stores } }).page.goOrdering();
  }

  it.each([
    [[{ id: 5, modes: ['delivery', 'pickup'] }], '/order/store/5/mode/pickup'],
    [[{ id: 5 }, { id: 6 }], '(modal:directory/brand/1)'],
  ])('leads from the stores %j to %s', async (stores, address) => {
    goOrdering(...stores);
    await arrivesAt(address);
  });

  it.each([
    [{ modes: ['delivery'] }, /^The restaurant is not taking orders/],
    [{ modes: ['pickup'], closed: true, closedMessage: 'Typhoon' }, /^Closed for now: Typhoon$/],
  ])('ends at the only store, %j, with an alert', (store, alert) => {
    goOrdering(store);
    expect(alertShown()).toMatch(alert);
  });

  it('reads the hours off the store’s clock, wherever the phone is', async () => {
    vi.setSystemTime('2026-01-05T19:00-05:00');
    const hours = daily('11:00', '22:00');
    goOrdering({ id: 5, modes: ['pickup'], timezone: 'GMT-5', ...hours });
    await arrivesAt('/order/store/5/mode/pickup');
  });

  it('asks for one of several modes, in the store’s order', async () => {
    goOrdering({ id: 5, modes: ['takeaway', 'byod', 'dinein'] });
    expect(buttons().map(words)).toEqual(['Takeaway', 'Dine-in']);
    buttons()[1].click();
    await arrivesAt('/order/store/5/mode/dinein');
  });
});

it('fetches the directory for a link that is not at hand, and takes the brand from it', () => {
  const { page, http } = open();
  document.body.classList.add('old-theme', 'older-theme');
  const found = vi.fn();
  page.getBrandLink(CrmContentKey.aboutUs, found);
  page.getBrandLink(CrmContentKey.termsOfUse, found);

  const brand = { id: 1, handle: 'moon', links: { byodTc: { url: '/terms' } } };
  for (const call of http.match(({ url }) => url.includes('store/directory.json'))) {
    expect(call.request.params.toString()).toContain('brandId=1&channel=app&fields=stores&v=5');
    expect(call.request.headers.get('sid')).toBe('MEI');
    call.flush({ data: { brand, country: 'MO' } });
  }
  expect(found.mock.calls).toEqual([['/terms']]);
  expect(page.context.country).toBe('MO');
  expect(document.body.className.match(/\S+-theme/g)).toEqual(['moon-theme']);
});

it('switches the language, for later visits too', async () => {
  const { page } = open();
  page.languageClick('zh');
  await settle();
  const { t, context, configService } = page;
  const announced = context.listen('language').value;
  const languages = [t.getCurrentLang(), context.userLang, configService.getLocale(), announced];
  expect(languages).toEqual(['zh', 'zh', 'zh', 'zh']);
  expect(document.documentElement.lang).toBe('zh-Hant');
});

it('switches back while the texts of the other language are on their way', async () => {
  const { page } = open();
  const former = page.t.getCurrentLang() ?? '';
  const texts = new Subject<TranslationObject>();
  vi.spyOn(TestBed.inject(TranslateLoader), 'getTranslation').mockReturnValue(texts);
  page.languageClick('th');
  page.languageClick(former);
  texts.next({});
  texts.complete();
  await settle();
  expect([page.t.getCurrentLang(), page.context.userLang]).toEqual([former, former]);
});

it('opens the profile form only for a member who agrees to fill it in', async () => {
  const { page } = open();
  const prompt = TestBed.inject(ProfilePrompt);
  const declined = vi.fn();
  prompt.ask(declined);
  buttons()[0].click();
  await vi.waitFor(() => expect(declined).toHaveBeenCalled());
  expect(page.router.url).toBe('/');

  prompt.ask(declined);
  buttons().at(-1)?.click();
  await arrivesAt('(modal:auth/login/brand/1/fill)');
  expect(declined).toHaveBeenCalledOnce();
});

it('lets a component speak through the host, else through the application', () => {
  const { page } = open({ providers: [{ provide: DialogService, useExisting: CrmDialogService }] });
  const part = render(PartComponent).component;
  part.showError({ status: 500, error: 'Ours' });
  const showError = vi.fn();
  page.context.app = { showError };
  part.showError('Theirs');
  expect([alertShown(), showError.mock.calls]).toEqual([
    expect.stringContaining('Ours'),
    [['Theirs']],
  ]);
});
