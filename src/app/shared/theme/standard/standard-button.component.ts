import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ThemeButton } from '../theme-button';

/** A sample that shows how a style sheet can dress a button; it takes no label. */
@Component({
  selector: 'app-button',
  template: `<button type="button" class="button primary">HELLO</button>`,
  styleUrl: './standard-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardButtonComponent extends ThemeButton {}
