import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** A coloured strip of one line at the top of a page. */
@Component({
  selector: 'app-header-notice',
  imports: [IconComponent],
  template: `
    <app-icon name="gift2" size="19" />
    <span class="one-line">{{ message }}</span>
  `,
  styleUrl: './header-notice.component.scss',
  host: { '[style.--notice-color]': 'color' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderNoticeComponent {
  /** Shown as it is: the caller translates. */
  @Input() message?: string | null;
  @Input() color?: string | null;
}
