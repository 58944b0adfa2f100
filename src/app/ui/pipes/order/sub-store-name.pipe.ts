import { Pipe, type PipeTransform } from '@angular/core';
import { sameId } from '../../../model/id';
import { textOf } from '../../../util/localized';
import { globalContext } from '../../../util/tessaly';

/** The name of one store of the food court. */
@Pipe({ name: 'subStoreName' })
export class SubStoreNamePipe implements PipeTransform {
  transform(storeId: string | number | null | undefined, language = 'en', field = 'name'): string {
    if (!storeId) return '';
    const store = globalContext().court?.stores?.find(({ id }) => sameId(id, storeId));
    return textOf(store, language === 'en' ? 'name' : `${field}_${language}`);
  }
}
