import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Signs in through the hotel group's own member programme. */
@Component({
  selector: 'app-halcyra-login-button',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HalcyraLoginButtonComponent {}
