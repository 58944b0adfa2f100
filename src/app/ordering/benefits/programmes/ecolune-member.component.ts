import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Declining cutlery, and the green programme. */
@Component({
  selector: 'app-ecolune-member',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EcoluneMemberComponent {}
