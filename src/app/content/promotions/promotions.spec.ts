/*
 * Renders the two promotion pages in a test app and compares the texts on screen. The list gets
 * its ads through the app's context, so the filter rules of AdService run for real, while the
 * detail page gets its ad from a mocked getAuxInput.
 */
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { type AppOptions, setUpApp, settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import type { Ad } from '../../model/store/ad';
import { RoutingService } from '../../platform/navigation/routing.service';
import { PromoDetailPageComponent } from './promo-detail-page.component';
import { PromoPageComponent } from './promo-page.component';

/**
 * The negative priority makes the order follow the id: offer 1 has -1 and comes before offer 3
 * with -3.
 */
const promotion = (id: number, more: Partial<Ad> = {}) =>
  ({ id, name: `Offer ${id}`, trigger: ['crm-home-promote'], priority: -id, ...more }) as Ad;

function open(options: AppOptions, guest = true) {
  setUpApp({ routes: ANY_ROUTE, ...options });
  signInMei({ guest });
}

it.each([
  [true, ['Offer 1', 'Offer 3']],
  [false, ['Offer 1', 'Offer 2', 'Offer 3']],
])('the promotions of a visitor who is a guest, %s, are %j', async (guest, names) => {
  // Offer 2 is limited to members, so it drops out when isSignIn is false and the visitor counts
  // as "guest".
  const ads = [promotion(1), promotion(2, { users: ['member'] }), promotion(3)];
  open({ context: { ads } }, guest);
  await settle();
  expect(render(PromoPageComponent).texts('h3')).toEqual(names);
});

it('a promotion for desktops comes when the window grows, and nothing shows before', async () => {
  window.innerWidth = 800;
  open({ context: { ads: [promotion(1, { devices: ['desktop'] })] } });
  await settle();
  const { texts } = render(PromoPageComponent);
  expect(texts('h3')).toEqual(['No offers right now']);
  window.innerWidth = 900;
  // Nothing is awaited after the event, so the list must already be rebuilt when the next line
  // reads it.
  window.dispatchEvent(new Event('resize'));
  expect(texts('h3')).toEqual(['Offer 1']);
});

it('the detail page shows the promotion that it is given', () => {
  open({});
  // Noon UTC is still 31 March in zones from twelve hours behind to just under twelve hours ahead,
  // so the expected day does not hang on the machine's zone there.
  const input = {
    ...promotion(1),
    desc: '<p>Folded by hand.</p>',
    end: Date.parse('2027-03-31T12:00Z'),
  };
  vi.spyOn(TestBed.inject(RoutingService), 'getAuxInput').mockReturnValue({ ...input });
  const { texts } = render(PromoDetailPageComponent);
  expect(texts('.words > *')).toEqual(['Offer 1', 'Valid until: 31-03-2027', 'Folded by hand.']);
});
