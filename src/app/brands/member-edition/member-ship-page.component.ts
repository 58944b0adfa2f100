import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Keeps the place of a page that the brand has announced. */
@Component({
  selector: 'app-member-ship-page',
  template: '<p>this is member-ship-page page. (under construction)</p>',
  styles: `
    p {
      padding: var(--gap-wide);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkMemberShipPageComponent {}
