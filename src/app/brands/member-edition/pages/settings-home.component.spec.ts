/*
 * Checks that the cache is cleared only after the guest has confirmed, with the alert and the
 * native call both replaced by mocks.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { NativeRoutingService } from '../../../platform/container/native/native-routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { RondivoHkSettingsHomeComponent } from './settings-home.component';

it('has the ordering browser empty its cache, when the brand allows it and the guest agrees', async () => {
  const setClearCache = vi.spyOn(NativeRoutingService, 'setClearCache').mockReturnValue();
  const settings = { app: { showClearCache: true } };
  const { tap } = await openMemberPage(RondivoHkSettingsHomeComponent, { settings });
  const alert = vi.mocked(TestBed.inject(DialogService).showAlert);
  // Both answers are given on the same page. The single call expected at the end shows that
  // 'cancel' did nothing and 'confirm' passed on `true`.
  for (const answer of ['cancel', 'confirm'] as const) {
    alert.mockImplementationOnce((_, __, answered) => void answered?.(answer));
    tap('Clear the cache');
  }
  expect(setClearCache.mock.calls).toEqual([[true]]);
});
