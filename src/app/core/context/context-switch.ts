import { inject, Injectable } from '@angular/core';
import { sameId } from '../../model/id';
import type { Brand } from '../../model/store/brand';
import type { Store } from '../../model/store/store';
import { MainContext } from './main-context';

/** Turns the main context to another store or brand. One that belongs elsewhere changes nothing. */
@Injectable({ providedIn: 'root' })
export class ContextSwitch {
  private readonly context = inject(MainContext);

  switchStore(brand: Brand, store: Store): void {
    const { context } = this;
    if (context.brand && !sameId(context.brand.id, store.brandId)) {
      console.log('CANNOT SWITCH store due to brand mismatch');
    } else if (this.switchBrand(brand)) {
      context.store = store;
      context.storeId = store.id;
    }
  }

  /** Answers whether the brand belongs to the group. */
  switchBrand(brand: Brand): boolean {
    const { context } = this;
    if (context.group && !sameId(context.group.id, brand.groupId)) {
      console.log('CANNOT SWITCH brand due to group mismatch');
      return false;
    }
    context.brand = brand;
    context.brandId = brand.id;
    return true;
  }
}
