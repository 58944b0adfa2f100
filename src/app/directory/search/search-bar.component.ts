import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { BaseComponent } from '../../core/ui/base.component';
import type { StoreSearch } from './store-search';

/** The ways to search for a store that the brand offers. Whoever holds it does the searching. */
@Component({
  selector: 'app-search-bar',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SearchBarComponent extends BaseComponent {
  /** A search is under way. */
  @Input() isLoading = false;
  // eslint-disable-next-line @angular-eslint/no-output-native -- no field of type "search" is inside
  @Output() readonly search = new EventEmitter<StoreSearch>();
}
