/*
 * Checks which parts the toolbar shows for a channel, a mode, a food court and a brand's settings.
 * Each test prepares the store and context first and then renders, because the toolbar works out
 * its flags while it starts. Later changes reach those flags only through the settings event on
 * the bus.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import type { OrderMode } from '../../../model/order/order-mode';
import { OrderToolbarComponent } from './order-toolbar.component';

// One language is never enough, whatever the rules say. Without rules, the language button depends
// on the channel alone; with rules, one of them must match both the page and the channel, so a
// rule for "home" hides it here.
it.each([
  { channel: 'mobile', languages: ['en', 'zh'], rules: undefined, shown: true },
  { channel: 'app', languages: ['en', 'zh'], rules: undefined, shown: false },
  { channel: 'app', languages: ['en', 'zh'], rules: [{ page: 'menu-page' }], shown: true },
  { channel: 'app', languages: ['en'], rules: [{ page: 'menu-page' }], shown: false },
  { channel: 'mobile', languages: ['en', 'zh'], rules: [{ page: 'home' }], shown: false },
  {
    channel: 'mobile',
    languages: ['en', 'zh'],
    rules: [{ page: 'menu-page', channels: ['app'] }],
    shown: false,
  },
])('offers languages, and sign-in outside the app: %j', ({ channel, languages, rules, shown }) => {
  const { store } = openBistro({ settings: { showHeaderLanguageButton: rules } });
  TestBed.inject(MainContext).store = Object.assign(store, { languages });
  TestBed.inject(PlatformService).menuChannel = channel;
  const { component } = render(OrderToolbarComponent, { mode: 'takeaway' });
  expect(component.showLanguage()).toBe(shown);
  expect(component.showUser).toBe(channel !== 'app');
});

it.each<[OrderMode, number]>([
  ['takeaway', 1],
  ['kiosk', 0],
  ['web', 0],
])('in mode %s has %i mode selector', (mode, count) => {
  openBistro({ mode });
  expect(render(OrderToolbarComponent, { mode }).all('app-mode-selector')).toHaveLength(count);
});

it('has no back button in a food court, and has it again once a single store has loaded', () => {
  const { context, joinCourt } = openBistro();
  joinCourt();
  const toolbar = render(OrderToolbarComponent, { mode: 'takeaway', showBack: true });
  expect(toolbar.all('[aria-label=Back]')).toHaveLength(0);

  context.court = null;
  // `showCourt` is worked out again only on this event; clearing the court alone would leave the
  // back button hidden.
  TestBed.inject(SubscribeService).next('settingManagerDataChange', true);
  expect(toolbar.all('[aria-label=Back]')).not.toHaveLength(0);
});

it('carries a cart button where the brand wants one', () => {
  const { add } = openBistro({ settings: { toolbarCartButton: true } });
  const toolbar = render(OrderToolbarComponent, { mode: 'takeaway' });
  const checkout = vi.fn();
  toolbar.component.checkout.subscribe(checkout);
  // The cart is still empty, so this tap must not ask for checkout. The single call expected below
  // belongs to the second tap, after two dishes were added.
  toolbar.tap('View cart');
  add('rice');
  add('noodles');
  toolbar.tap('View cart');
  expect(toolbar.texts('.count')).toEqual(['2']);
  expect(checkout).toHaveBeenCalledOnce();
});
