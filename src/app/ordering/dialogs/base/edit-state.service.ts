import { Injectable } from '@angular/core';
import { BaseService } from '../../../ui/base.service';
import type { ItemDialogInput } from '../../../engine/selection/item-dialog-input';

/** Holds what is being edited while the guest moves between screens. */
@Injectable({ providedIn: 'root' })
export class EditStateService extends BaseService {
  /** The input of an item dialog whose route carries none. */
  currentEditItem?: ItemDialogInput;
  tableInfo?: object;
  scrollIndex?: number;
  searchInputValue = '';

  clearCurrentEditItem(): void {
    this.currentEditItem = undefined;
  }

  clearTableInfo(): void {
    this.tableInfo = undefined;
  }

  clearScrollIndex(): void {
    this.scrollIndex = undefined;
  }

  clearSearchInputValue(): void {
    this.searchInputValue = '';
  }
}
