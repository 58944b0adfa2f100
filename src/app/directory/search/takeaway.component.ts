import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { BaseComponent } from '../../core/ui/base.component';

/** Finds a store to order from in a mode, or to queue at. */
@Component({
  selector: 'app-takeaway',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TakeawayComponent extends BaseComponent {
  /** "dinein", "takeaway", "preorder" or "queue". */
  @Input({ required: true }) mode!: string;
}
