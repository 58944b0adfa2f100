import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The pulsing picture that says "busy": the season's, else the brand's. */
@Component({
  selector: 'app-loading-picture',
  imports: [TranslatePipe],
  template: `
    <div class="pulse" role="progressbar" [attr.aria-label]="'a11y.loading' | translate">
      @if (seasonal) {
        <div class="seasonal" [style.background-image]="seasonal"></div>
      } @else {
        <img src="assets/images/rdvohk/rdvohk_loading.gif" alt="" />
      }
    </div>
  `,
  styleUrl: './loading-picture.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoadingPictureComponent {
  /** The season's picture as a background value. */
  @Input() seasonal?: string;
}
