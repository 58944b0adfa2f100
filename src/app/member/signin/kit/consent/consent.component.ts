import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Consent, OptIn } from './consent';

/** The opt-in boxes, the agreements to tick, and the line of those to read. */
@Component({
  selector: 'app-consent',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConsentComponent {
  @Input({ required: true }) consent!: Consent;
  @Input() optIns: readonly OptIn[] = [];
}
