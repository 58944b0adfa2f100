import { Directive, Input } from '@angular/core';

/** The inputs of every theme's button. A tap reaches the requester by bubbling. */
@Directive()
export abstract class ThemeButton {
  @Input() text = '';
  /** The key of the label, for a button without `text`. */
  @Input() i18n?: string;
  @Input() theme?: string;
}
