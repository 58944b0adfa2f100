/*
 * Checks that an ad behind a redirect opens the address in the answer, unless the guest has moved
 * on or the request fails.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { setUpApp } from '@test/pages/app';
import { AdTaps } from './ad-taps.service';

it.each([
  [{ data: 'https://tea.example/offer' }, '', ['https://tea.example/offer']],
  [{ data: 'https://tea.example/offer' }, '/order', []],
  [null, '', []],
])(
  'an ad behind a redirect, answered with %j to a guest who is at "%s" by then',
  async (answer, place, opened) => {
    const { http } = setUpApp({ routes: ANY_ROUTE });
    // Returns a window, as a browser does when it lets one open, without opening any.
    const open = vi.spyOn(window, 'open').mockReturnValue(window);
    TestBed.inject(AdTaps).open({ opens: 'redirect', url: '/api/v1/ad/7' });
    const request = http.expectOne(({ url }) => url.endsWith('/api/v1/ad/7'));
    // Navigates while the request is still pending, so the answer finds the guest elsewhere.
    if (place) await TestBed.inject(Router).navigateByUrl(place);
    if (answer) request.flush(answer);
    else request.flush('', { status: 500, statusText: 'Down' });
    expect(open.mock.calls.map(([url]) => url)).toEqual(opened);
  },
);
