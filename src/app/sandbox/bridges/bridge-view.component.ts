import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';

export interface BridgeLine {
  label: string;
  // Both are asked whenever the page is drawn.
  read?(): unknown;
  shown?(): boolean;
  /** Shows the value as JSON text. */
  json?: boolean;
  tone?: 'good' | 'due';
}

export interface BridgeButton {
  caption: string;
  press(): unknown;
}

/** What a bridge reports, and the buttons that call it. Further content stands between the two. */
@Component({
  selector: 'app-bridge-view',
  imports: [NavBarComponent],
  template: `
    <app-nav-bar title="HELLO" back language user />
    <main>
      <h1>{{ heading }}</h1>
      <ng-content select="[first]" />
      @for (line of lines; track line) {
        @if (line.shown?.() ?? true) {
          <p [class]="line.tone">{{ line.label }}{{ textOf(line) }}</p>
        }
      }
      <ng-content />
      <div class="buttons">
        @for (button of buttons; track button) {
          <button type="button" class="button secondary" (click)="press(button)">
            {{ button.caption }}
          </button>
        }
      </div>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BridgeViewComponent {
  @Input({ required: true }) heading!: string;
  @Input({ required: true }) lines!: BridgeLine[];
  @Input({ required: true }) buttons!: BridgeButton[];

  protected textOf({ read, json }: BridgeLine): unknown {
    return json ? JSON.stringify(read?.()) : read?.();
  }

  /** A call that fails leaves the page as it was. */
  protected async press({ caption, press }: BridgeButton): Promise<void> {
    try {
      await press();
    } catch (error) {
      console.warn(`"${caption}" has failed:`, error);
    }
  }
}
