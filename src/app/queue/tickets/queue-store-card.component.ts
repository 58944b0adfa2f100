/*
 * Shows a store's name as a heading, with its address and phone where it has them. The details are
 * written once, as a template, and placed in one of two frames: a fold that starts open when
 * foldable is set, or plainly below the heading. A store with neither gets the bare heading even
 * when foldable, so no fold opens onto nothing.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Store } from '../../model/store/store';
import { IconComponent } from '../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';

/** A store's name, address and phone. */
@Component({
  selector: 'app-queue-store-card',
  imports: [IconComponent, LocaleStringPipe, NgTemplateOutlet],
  template: `
    @if (foldable && hasDetails) {
      <details open>
        <summary>
          <h2 class="grow">{{ store | i18n: language }}</h2>
          <app-icon source="mat" name="expand_more" size="24" />
        </summary>
        <ng-container [ngTemplateOutlet]="details" />
      </details>
    } @else {
      <h2>{{ store | i18n: language }}</h2>
      @if (hasDetails) {
        <ng-container [ngTemplateOutlet]="details" />
      }
    }

    <ng-template #details>
      <p class="hint">
        @if (store.location | i18n: language : 'full'; as address) {
          <span class="line grow">
            <app-icon source="mat" name="location_on" size="16" />
            <span>{{ address }}</span>
          </span>
        }
        @if (store.phone; as phone) {
          <span class="line money">
            <app-icon source="mat" name="call" size="16" />
            {{ phone }}
          </span>
        }
      </p>
    </ng-template>
  `,
  styleUrl: './queue-store-card.component.scss',
  host: { class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QueueStoreCardComponent {
  @Input({ required: true }) store!: Store;
  @Input({ required: true }) language!: string;
  /** Leaves more room for what stands below. */
  @Input({ transform: booleanAttribute }) foldable = false;

  /**
   * Decides whether the details are placed at all, so a new kind of detail has to be counted here
   * too. A store with only a phone gives true, and the address line then drops out by its own
   * condition.
   */
  protected get hasDetails(): boolean {
    return !!(this.store.location?.full || this.store.phone);
  }
}
