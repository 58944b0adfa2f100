/*
 * Plays the loading of texts in two stages against a fake HTTP backend. Each test opens an address
 * through `begin`, calls `load` or `prepare`, and replies to the requests through `answer`. After
 * a menu address the replies must keep their order, as the whole table is asked for only once the
 * small one has arrived.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateLoader, TranslateService } from '@ngx-translate/core';
import { AllTexts } from './all-texts';
import { KeyTableLoader } from './key-table-loader';

const turn = () => new Promise((resolve) => setTimeout(resolve));

function begin(address: string) {
  // Must come before the first `inject`: `KeyTableLoader` reads the path once, when it is created,
  // to choose between the menu's table and the whole one.
  history.replaceState(null, '', address);
  window.tessaly = {
    context: {
      groupId: 1,
      language: 'en',
      config: { data: { translations: { en: { cart: 'Basket' } } } },
    },
  };
  // With one instance for both, `AllTexts` finds in `menuTables` what the translate service has
  // asked for.
  const loader = { provide: TranslateLoader, useExisting: KeyTableLoader };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService({ loader }),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const texts = TestBed.inject(AllTexts);
  const translate = TestBed.inject(TranslateService);
  const told = vi.fn();
  TestBed.inject(KeyTableLoader).failures.subscribe(told);
  const answer = async (file: string, table: object | null) => {
    // Lets pending promise steps run first, as `expectOne` fails if the request has not been made
    // yet.
    await turn();
    const request = http.expectOne(`./assets/i18n/${file}`);
    if (table) request.flush(table);
    else request.error(new ProgressEvent('error'));
    await turn();
  };
  return { texts, translate, told, answer };
}

it('brings the other texts after those of the menu, under the wording of the brand', async () => {
  const { texts, translate, answer } = begin('/order/store/5/mode/byod');
  const isComplete = texts.load();
  await answer('menu/en.json', { cart: 'Cart' });
  await answer('en.json', { cart: 'Cart', pay: 'Pay' });

  expect(await isComplete).toBe(true);
  expect([translate.instant('pay'), translate.instant('cart')]).toEqual(['Pay', 'Basket']);
  // The language has left `menuTables`, so this is a plain `true` and no promise.
  expect(texts.load()).toBe(true);
});

it('says when they do not arrive while a step waits for them, and asks again', async () => {
  const { texts, translate, told, answer } = begin('/order/store/5/mode/byod');
  await answer('menu/en.json', { cart: 'Cart' });
  void texts.prepare();
  await answer('en.json', null);
  expect(told).not.toHaveBeenCalled();

  // Both calls share one request, else `expectOne` would find two. Only `load` reports the
  // failure.
  void texts.prepare();
  const isComplete = texts.load();
  await answer('en.json', null);
  expect(await isComplete).toBe(false);
  expect(told).toHaveBeenCalledOnce();

  // The failure left the language in `menuTables`, so this call fetches again.
  const isCompleteNow = texts.load();
  await answer('en.json', { pay: 'Pay' });
  expect([await isCompleteNow, translate.instant('pay')]).toEqual([true, 'Pay']);
});

it('has nothing to do where a visit begins with another page', async () => {
  const { texts, answer } = begin('/order/store/5/checkout');
  expect(texts.load()).toBe(true);
  await answer('en.json', {});
});
