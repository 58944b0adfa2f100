/*
 * Checks that the ordering page sends a guest straight on to the brand's directory dialog, even
 * though the settings ask for a login reminder and the brand offers registration.
 */
import { TestBed } from '@angular/core/testing';
import { arrivalAt, visit } from '@test/fakes/browser-history';
import { RondivoHkOrderingPageComponent } from './rondivo-hk-ordering-page.component';

const ADDRESS = '/app/ordering/brand/48';

it('a guest of Rondivo orders at once, whatever the brand has to say about signing in', async () => {
  await visit(ADDRESS, {
    settings: { app: { skipOrderPage: true }, loginReminderBeforeOrder: true },
    context: { brandId: 48, crm: { features: ['registration'] } },
  });
  TestBed.createComponent(RondivoHkOrderingPageComponent).detectChanges();
  await arrivalAt(`${ADDRESS}(modal:directory/brand/48)?brandId=48&back=true`);
});
