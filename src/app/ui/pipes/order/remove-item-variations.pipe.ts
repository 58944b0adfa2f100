import { Pipe, type PipeTransform } from '@angular/core';
import { cloneDeep } from '../../../util/clone-deep';

/** Copies of items that offer no variations; the menu's own items keep theirs. */
@Pipe({ name: 'removeItemVariations' })
export class RemoveItemVariationsPipe implements PipeTransform {
  transform<T extends { variations?: unknown[] }>(items: readonly T[] | null | undefined): T[] {
    return (items ?? []).map((item) => {
      const copy = cloneDeep(item);
      if (copy.variations) copy.variations = [];
      return copy;
    });
  }
}
