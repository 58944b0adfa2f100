/*
 * Draws a star and a translated label that mark an item as reserved for members; its flag is a
 * constant and no input, so the template that places the tag decides where it appears.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Says that only members can order the item. */
@Component({
  selector: 'app-member-exclusive-tag',
  imports: [TranslatePipe],
  template: `
    @if (memberExclusive) {
      <span>
        <img src="assets/icons/svg/star.svg" alt="" width="14" height="14" />
        {{ 'byod.components.member-exclusive.member-exclusive' | translate }}
      </span>
    }
  `,
  styleUrl: './member-exclusive-tag.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberExclusiveTagComponent {
  readonly memberExclusive = true;
}
