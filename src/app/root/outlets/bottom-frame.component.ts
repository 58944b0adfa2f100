import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  type ElementRef,
  inject,
  ViewChild,
} from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogBoxDirective } from './dialog-box.directive';
import { Outlets } from './outlets';

/** The `bottom` outlet: a veil over the whole window, on whose lower edge the page stands. */
@Component({
  selector: 'app-bottom-frame',
  imports: [DialogBoxDirective, RouterOutlet, TranslatePipe],
  template: `
    <div
      #box
      appDialogBox
      class="bottom-container"
      [class]="outlets.modalOptions.containerClass"
      [class.mobile]="outlets.mobile"
      [attr.aria-label]="'a11y.dialog' | translate"
    >
      <router-outlet name="bottom" (activate)="notePage()" (deactivate)="keepPicture()" />
    </div>
  `,
  styleUrl: './bottom-frame.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BottomFrameComponent implements DoCheck {
  protected readonly outlets = inject(Outlets);

  @ViewChild('box', { static: true }) private box!: ElementRef<HTMLElement>;

  private shownId = this.outlets.auxId;
  private page?: Element | null;

  /** Every new sheet rises, also one that takes the place of another. */
  ngDoCheck(): void {
    if (this.shownId === this.outlets.auxId) return;
    this.shownId = this.outlets.auxId;
    for (const animation of this.box.nativeElement.getAnimations()) animation.currentTime = 0;
  }

  protected notePage(): void {
    this.page?.remove();
    this.page = this.box.nativeElement.lastElementChild;
  }

  /** The router removes a page at once. Its lifeless element stays, to slide away with the frame. */
  protected keepPicture(): void {
    if (!this.page) return;
    this.page.setAttribute('inert', '');
    this.page.setAttribute('aria-hidden', 'true');
    this.box.nativeElement.prepend(this.page);
  }
}
