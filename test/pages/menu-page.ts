import {
  HttpBackend,
  HttpErrorResponse,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  type ProviderToken,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ChildrenOutletContexts } from '@angular/router';
import { defer, delay, of } from 'rxjs';
import { item, menu, section, store } from '../../backend/seeds/brand/writing';
import { linesOf } from '../../src/app/engine/cart/order-lines';
import { ORDER_PAGE_PROVIDERS } from '../../src/app/ordering/menu/page/order-page-providers';
import { OrderPageComponent } from '../../src/app/ordering/menu/page/order-page.component';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import { DELAYS } from '../../src/app/util/delays';
import { wait } from '../../src/app/util/time/wait';
import { ANY_ROUTE, visit, type VisitOptions } from '../fakes/browser-history';

@Component({
  template: '',
  providers: ORDER_PAGE_PROVIDERS,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class ViewlessMenuPage extends OrderPageComponent {
  readonly injector = inject(Injector);
}

export interface MenuPageOptions extends VisitOptions {
  /** Members laid over the store, and over its menu. */
  store?: Record<string, unknown>;
  menu?: object;
  /** Answers by a part of their path. An error is thrown. */
  answers?: Record<string, unknown>;
  /** Runs before the menu arrives. */
  before?: () => void;
}

/**
 * The menu page without its view, at lunch time, on the real engine and the real history. It sells
 * noodles, rice, and toast for dine-in only. Alerts, toasts and questions are recorded in
 * `said`, and every question is answered with yes.
 */
export async function openMenuPage(address: string, options: MenuPageOptions = {}) {
  vi.setSystemTime('2026-01-05T13:00+08:00');
  const dishes = [
    item('noodles', 'Noodles', 48),
    item('rice', 'Rice', 30),
    item('toast', 'Toast', 20, { modes: ['dinein'] }),
  ];
  const sections = [
    section('mains', 'Mains', dishes),
    section('draft', 'Draft', [item('soup', 'Soup', 9)], { published: false }),
  ];
  const answers: Record<string, unknown> = {
    'menu/store/': store(
      5,
      'Demo',
      menu(sections, [], { settings: { quickAlacarte: true }, ...options.menu }),
      options.store ?? {},
    ),
    'session.json': { passes: [] },
    ...options.answers,
  };
  const requests: HttpRequest<unknown>[] = [];
  const handle = (request: HttpRequest<unknown>) =>
    defer(() => {
      requests.push(request);
      const data = Object.entries(answers).find(([path]) => request.url.includes(path))?.[1] ?? [];
      if (data instanceof HttpErrorResponse) throw data;
      return of(new HttpResponse({ body: { data: structuredClone(data) } })).pipe(delay(20));
    });

  const said: string[] = [];
  const dialogs = DialogService.prototype;
  vi.spyOn(dialogs, 'showToast').mockImplementation((text) => void said.push(text));
  vi.spyOn(dialogs, 'showAlert').mockImplementation((_title, message, closed) => {
    said.push(message ?? '');
    closed?.('confirm');
    return undefined;
  });
  vi.spyOn(dialogs, 'showConfirm').mockImplementation((_title, message) => {
    said.push(message ?? '');
    return of('confirm');
  });

  const app = await visit(`/order/store/5/mode/${address}`, {
    ...options,
    routes: [
      {
        path: 'order/store/:storeId/mode/:mode',
        component: ViewlessMenuPage,
        data: { reuse: true },
      },
      ...ANY_ROUTE,
    ],
    providers: [{ provide: HttpBackend, useValue: { handle } }, ...(options.providers ?? [])],
  });
  options.before?.();
  const page = TestBed.inject(ChildrenOutletContexts).getContext('primary')?.outlet
    ?.component as ViewlessMenuPage;
  await until(() => expect(page.service.loadingMenu).toBe(false));

  return {
    ...app,
    page,
    /** One of the page's collaborators. */
    get: <T>(token: ProviderToken<T>) => page.injector.get(token),
    answers,
    said,
    requestsTo: (path: string) => requests.filter(({ url }) => url.includes(path)),
    /** The cart as "2 noodles", "1 rice". */
    cart: () =>
      linesOf(page.orderManager.order).map((line) => `${line.quantity} ${line.items[0].id}`),
  };
}

/** Waits for what the page does by itself, in its turn. */
export function until(holds: () => void): Promise<void> {
  return vi.waitFor(holds, { interval: 10 });
}

/** Gives the page the time in which it would have opened something. */
export function turnPasses(): Promise<void> {
  return wait(2 * DELAYS.promptTurn);
}
