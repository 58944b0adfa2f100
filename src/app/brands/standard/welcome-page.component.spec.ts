/*
 * Serves the welcome page at any address, taps its button and expects the menu of store 5 in its
 * default mode.
 */
import { startRoot, tap } from '@test/root';
import { WelcomePageComponent } from './welcome-page.component';

describe('the welcome page', () => {
  it('leads to the menu of the default store', async () => {
    const { router } = await startRoot({
      routes: [{ path: '**', component: WelcomePageComponent }],
      address: '/app/home/brand/1',
      context: { defaultStoreId: 5, defaultStoreMode: 'takeaway' },
    });
    await tap('Order now');
    expect(router.url).toBe('/order/store/5/mode/takeaway?back=true');
  });
});
