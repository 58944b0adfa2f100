import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogBoxDirective } from './dialog-box.directive';
import { Outlets } from './outlets';

/** The `modal` outlet in the middle of the window, on a veil. On a phone it fills the screen. */
@Component({
  selector: 'app-modal-frame',
  imports: [DialogBoxDirective, RouterOutlet, TranslatePipe],
  templateUrl: './modal-frame.component.html',
  styleUrl: './modal-frame.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalFrameComponent {
  protected readonly outlets = inject(Outlets);
}
