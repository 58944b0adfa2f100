/*
 * Checks with fake timers when the reload button appears and that both a tap and a new load
 * restart the wait.
 */
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { MenuLoadingComponent } from './menu-loading.component';

it('offers a reload after the time-out, which every new try starts afresh', () => {
  setUpApp();
  vi.useFakeTimers();
  const indicator = render(MenuLoadingComponent, { loading: true });
  const reload = vi.fn();
  indicator.component.reload.subscribe(reload);

  vi.advanceTimersByTime(30_000);
  indicator.tap('Load the menu again');
  expect(reload).toHaveBeenCalledOnce();

  // These 20 seconds must not count: a timer left running would show the button 10 seconds into
  // the new try.
  vi.advanceTimersByTime(20_000);
  indicator.set({ loading: false });
  indicator.set({ loading: true });
  vi.advanceTimersByTime(29_999);
  expect(indicator.texts('p, button')).toEqual(['Getting the menu…']);
  vi.advanceTimersByTime(1);
  expect(indicator.texts('p, button')).toEqual(['Load the menu again']);
});
