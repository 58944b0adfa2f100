/*
 * Shows one queue as a card: the party sizes it serves, the number called and the number waiting.
 * The record is read again at each check, so live changes written into it appear without a new
 * input. A queue that is not active stays visible, but gets a badge and the class off.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QueueRecord } from '../../../model/member/ticket';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** Whom a queue serves, which number is called, and how many wait. */
@Component({
  selector: 'app-queue-card',
  imports: [IconComponent, TranslatePipe],
  template: `
    <h3>{{ title | translate: { min: queue.min, max: queue.max, number: queue.min } }}</h3>
    <dl>
      <dt class="hint">{{ 'pages.store.queue.currentNumber' | translate }}</dt>
      <dd class="called">{{ queue.current ? queue.currentDisplay : '-' }}</dd>
      <dt class="hint">{{ 'pages.store.queue.waitingNumber' | translate }}</dt>
      <dd>{{ queue.next }}</dd>
    </dl>
    @if (!queue.active) {
      <span class="badge plain">
        <app-icon source="mat" name="block" size="14" />
        {{ 'pages.store.suspended' | translate }}
      </span>
    }
  `,
  styleUrl: './queue-card.component.scss',
  host: { class: 'page-card', '[class.off]': '!queue.active' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QueueCardComponent {
  /** Changes in place. */
  @Input({ required: true }) queue!: QueueRecord;

  protected get title(): string {
    const { min, max } = this.queue;
    // Tested before min === max, so that 99 is worded as open-ended in either case. A queue of 5
    // to 99 reads as 5 or above, one of 2 to 2 names a single size, and one of 3 to 4 a range.
    if (max === 99) return 'pages.store.queue.numOfPersonOrAbove';
    return min === max ? 'pages.store.queue.numOfPersonSingle' : 'pages.store.queue.numOfPerson';
  }
}
