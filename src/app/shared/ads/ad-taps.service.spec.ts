import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { AdTaps } from './ad-taps.service';

it.each([
  [{ data: 'https://tea.example/offer' }, ['https://tea.example/offer']],
  [null, []],
])('an ad behind a redirect opens the address that is answered: %j', (answer, opened) => {
  const { http } = setUpApp();
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  TestBed.inject(AdTaps).open({ opens: 'redirect', url: '/api/v1/ad/7' });
  const request = http.expectOne(({ url }) => url.endsWith('/api/v1/ad/7'));
  if (answer) request.flush(answer);
  else request.flush('', { status: 500, statusText: 'Down' });
  expect(open.mock.calls.map(([url]) => url)).toEqual(opened);
});
