/*
 * Plays back-end answers to the catering service, to check which of them replace the pickup store.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { CateringService } from './catering.service';

it('keeps the pickup store until another arrives, and takes none after a reset', async () => {
  const { http } = setUpApp();
  const catering = TestBed.inject(CateringService);
  async function ask(id: number) {
    catering.setPickupStoreId(id);
    await settle();
    return http.expectOne(({ url }) => url.includes(`/store/store/${id}.json`));
  }

  (await ask(5)).flush({ data: { id: 5 } });
  await settle();
  // An answer without an id is filtered out and a failed one is swallowed, so 5 outlasts both 6
  // and 7.
  (await ask(6)).flush({ data: null });
  await settle();
  (await ask(7)).flush(null, { status: 500, statusText: 'Error' });
  await settle();
  expect(catering.getPickupStoreId()).toBe(5);

  // Stays unanswered, so that the reset has an open request to cancel.
  const late = await ask(8);
  catering.resetCatering();
  expect([late.cancelled, catering.getPickupStoreId()]).toEqual([true, undefined]);
});
