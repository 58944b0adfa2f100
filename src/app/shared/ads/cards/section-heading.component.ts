import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

/** The heading of a section, with the button that leads to all of it. */
@Component({
  selector: 'app-section-heading',
  template: `
    <h2>{{ heading }}</h2>
    @if (all) {
      <button type="button" class="link" (click)="allClicked.emit()">{{ all }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--gap);
      min-height: var(--touch);
      padding-left: var(--gap-tight);
    }

    h2 {
      font: var(--type-title);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SectionHeadingComponent {
  @Input({ required: true }) heading = '';
  /** The button's label; without it there is none. */
  @Input() all?: string;
  @Output() readonly allClicked = new EventEmitter<void>();
}
