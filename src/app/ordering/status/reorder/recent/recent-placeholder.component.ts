/*
 * Draws blocks in the shape of the list to come, with a loading message that only screen readers
 * get.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Keeps the places of the recent items and orders while they are on their way. */
@Component({
  selector: 'app-recent-placeholder',
  imports: [TranslatePipe],
  template: `
    <span class="screen-reader-only" role="status">{{ 'a11y.loading' | translate }}</span>
    @if (withItems) {
      <i class="title"></i>
      <div class="items"><i></i><i></i><i></i></div>
    }
    <i class="title"></i>
    <i class="caption"></i>
    <i class="day"></i>
    <i class="order"></i>
    <i class="order"></i>
  `,
  styleUrl: './recent-placeholder.component.scss',
  host: { class: 'waiting-blocks' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecentPlaceholderComponent {
  /**
   * When false, the first title and its three item blocks are left out, and the blocks for the
   * orders remain.
   */
  @Input() withItems = true;
}
