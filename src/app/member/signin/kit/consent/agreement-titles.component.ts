import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Agreement } from '../../../../engine/models/member/agreement';

/** The titles of agreements as links in a sentence: "A , B & C". */
@Component({
  selector: 'app-agreement-titles',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AgreementTitlesComponent {
  @Input({ required: true }) agreements: readonly Agreement[] = [];
  /** The user wants to read one. */
  @Output() readonly opened = new EventEmitter<Agreement>();
}
