import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { countsByWeight } from '../../../../engine/cart/group-choices';
import type { ItemGroup } from '../../../../model/menu/item-group';

/** How many a group asks for, in pieces or by weight, and whether the guest has got there. */
@Component({
  selector: 'app-group-rule',
  imports: [TranslatePipe],
  template: `
    @if (bounds; as bounds) {
      @if (bounds.min) {
        <span class="must" [class.done]="done"
          >* {{ 'byod.dialogs.combo-dialog.require' | translate }}</span
        >
      }
      <span class="badge" [class.done]="done" [class.plain]="done === null">
        {{ leadKey | translate }}
        {{ bounds.min === bounds.max ? '' : bounds.min + '&nbsp;-&nbsp;' }}{{ bounds.max }}
        {{ 'byod.dialogs.combo-dialog.items' | translate }}
      </span>
      <span class="screen-reader-only" aria-live="polite">{{
        done ? ('a11y.choices-complete' | translate) : ''
      }}</span>
    }
  `,
  styleUrl: './group-rule.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GroupRuleComponent {
  @Input({ required: true }) group!: ItemGroup;
  /** Null states the rule without judging. */
  @Input() done: boolean | null = null;

  protected get leadKey(): string {
    return this.group.optional
      ? 'byod.dialogs.combo-dialog.please-select-max'
      : 'byod.dialogs.combo-dialog.please-select';
  }

  /** A group that counts by weight and has no limit has no rule. */
  protected get bounds(): { min: number; max: number } | null {
    const { min, max, minItemWeighting = 0, maxItemWeighting = 0 } = this.group;
    if (!countsByWeight(this.group)) return { min, max };
    return maxItemWeighting > 0 ? { min: minItemWeighting, max: maxItemWeighting } : null;
  }
}
