import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafePipe } from '../../shared/member/pipes/safe.pipe';
import { addressOn, TEST_SETTINGS } from '../test-settings';

declare global {
  interface Window {
    /** Fits a frame to its content. There is none unless a script of the host page brings it. */
    iFrameResize?: (options: object, frame: EventTarget | null) => void;
  }
}

const { host, ids } = TEST_SETTINGS.dashboards;
const [FIRST, SECOND] = ids.map((id) => addressOn(host, `/public/dashboard/${id}`));

/** Shows one of two dashboards of the operator in a frame. */
@Component({
  selector: 'app-embed-page',
  imports: [SafePipe],
  template: `
    <button type="button" class="button secondary" (click)="switchClicked()">SWITCH</button>
    <iframe
      id="analytic-dashboard"
      title="Dashboard"
      allowtransparency
      [src]="address | safe"
      (load)="resize($event)"
    ></iframe>
  `,
  styleUrl: './embed-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EmbedPageComponent {
  protected address = FIRST;

  protected switchClicked(): void {
    console.log('switching');
    this.address = SECOND;
  }

  protected resize({ target }: Event): void {
    window.iFrameResize?.({}, target);
  }
}
