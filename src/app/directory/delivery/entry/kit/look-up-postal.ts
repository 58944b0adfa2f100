import { inject } from '@angular/core';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { MainContext } from '../../../../core/context/main-context';
import { DirectoryService } from '../../../../engine/directory/directory.service';
import { TypedSearch } from './typed-search';

/**
 * Finds the address of a postal code while it is typed. Half a code has none, so failures are
 * silent. Call it where `inject()` works.
 */
export function lookUpPostal(
  found: (address: DeliveryAddress) => void,
): TypedSearch<DeliveryAddress | null> {
  const directoryService = inject(DirectoryService);
  const context = inject(MainContext);
  return new TypedSearch({
    ask: (postal) => directoryService.getTempAddress({ postal }, context.country || 'HK'),
    answered: (address) => address && found(address),
  });
}
