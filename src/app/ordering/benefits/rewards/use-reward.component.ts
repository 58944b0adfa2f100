import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Observable } from 'rxjs';

/** The way to the rewards, and the chosen ones. */
@Component({
  selector: 'app-use-reward',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UseRewardComponent {
  @Input() $calculateSubject?: Observable<unknown>;
  @Output() readonly selectedOfferUpdated = new EventEmitter<void>();
}
