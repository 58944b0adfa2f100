import { Pipe, type PipeTransform } from '@angular/core';
import { sameId } from '../../../model/id';
import { localized } from '../../../util/localized';
import { globalContext } from '../../../util/tessaly';

/** The name of one store of the food court: its default one where the language has none. */
@Pipe({ name: 'subStoreName' })
export class SubStoreNamePipe implements PipeTransform {
  transform(storeId: string | number | null | undefined, language = 'en', field = 'name'): string {
    if (!storeId) return '';
    const store = globalContext().court?.stores?.find(({ id }) => sameId(id, storeId));
    return localized(store, language, field);
  }
}
