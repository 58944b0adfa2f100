import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Columns and bars that stick, without the shared frame. */
@Component({
  selector: 'app-blank-page',
  template: `
    <div class="nav">NAV</div>
    <div class="band">header</div>
    <div class="row">
      <div class="side"><div class="widget">widget</div></div>
      <div class="main">
        Main
        @for (number of numbers; track number) {
          <div>{{ number }}</div>
        }
      </div>
      <div class="side"><div class="widget">widget</div></div>
    </div>
    <div class="band">footer</div>
  `,
  styleUrl: './blank-page.component.scss',
  // It scrolls, and nothing in it takes the focus.
  host: { tabindex: '0' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BlankPageComponent {
  protected readonly numbers = Array.from({ length: 250 }, (_, index) => index);

  constructor() {
    console.log('BLANK PAGE CONSTRUCTOR');
  }
}
