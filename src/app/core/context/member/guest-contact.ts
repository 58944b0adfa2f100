import { LocalStorageService } from '../../backend/storage/local-storage.service';

/** Forgets what a guest has typed at a checkout, to fill the next form. */
export function forgetGuestContact(): void {
  for (const field of ['name', 'email', 'phone', 'countryCode']) {
    LocalStorageService.removeLocal(`tessaly-guest-${field}`);
  }
}
