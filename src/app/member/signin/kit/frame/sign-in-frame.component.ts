import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/**
 * The frame of the sign-in pages. A page marks its parts with the name of a slot:
 * `<app-sub-bar bar />`, `<div foot>` for the buttons that stay in view. All else is the content.
 */
@Component({
  selector: 'app-sign-in-frame',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignInFrameComponent {
  /** Shows the brand's logo above the content, below desktop width. */
  @Input({ transform: booleanAttribute }) logo = false;
  /** Shows the banner beside the content, at desktop width. */
  @Input({ transform: booleanAttribute }) banner = false;
}
