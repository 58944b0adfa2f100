import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';

/** Steps on a line. The current one shows a symbol or a picture in place of its dot. */
@Component({
  selector: 'app-step-row',
  imports: [IconComponent, ImgComponent],
  template: `
    <ol>
      @for (title of titles; track $index) {
        @let isCurrent = $index === current;
        <li [class.done]="$index < current" [attr.aria-current]="isCurrent ? 'step' : null">
          <span class="mark" [class.pictured]="isCurrent && picture">
            @if (isCurrent && picture) {
              <app-img [src]="picture" alt="" />
            } @else if (isCurrent) {
              <app-icon [name]="symbol" size="20" />
            }
          </span>
          <span class="clamp2">{{ title }}</span>
        </li>
      }
    </ol>
    <p class="screen-reader-only" aria-live="polite">{{ titles[current] }}</p>
  `,
  styleUrl: './step-row.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StepRowComponent {
  @Input() titles: readonly (string | undefined)[] = [];
  /** The position of the current step; -1 for none. */
  @Input() current = -1;
  /** A symbol of the sprite. */
  @Input() symbol?: string;
  /** The address of a picture, which wins over the symbol. */
  @Input() picture?: string;
}
