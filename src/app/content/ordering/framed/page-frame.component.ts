import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { SafePipe } from '../../../shared/member/pipes/safe.pipe';

/** Another page in the room that is left. It follows the window. */
@Component({
  selector: 'app-page-frame',
  imports: [SafePipe],
  template: `
    <iframe [id]="frameId" [src]="address | safe" [title]="name" (load)="loaded.emit()"></iframe>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageFrameComponent {
  @Input({ required: true }) address = '';
  /** Tells a screen reader what the frame holds. */
  @Input({ required: true }) name = '';
  @Input() frameId = '';
  @Output() readonly loaded = new EventEmitter<void>();
}
