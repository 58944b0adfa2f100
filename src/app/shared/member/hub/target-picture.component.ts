import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IconComponent } from '../../pictures/icon.component';
import type { MemberTarget } from './member-target';

/** The picture of a shortcut. Its caption stands beside it. */
@Component({
  selector: 'app-target-picture',
  imports: [IconComponent],
  template: `
    @if (target.image) {
      <img
        [src]="'assets/images/rdvohk/' + target.image"
        [style.width.px]="size"
        [style.height.px]="size"
        alt=""
      />
    } @else {
      <app-icon [name]="target.icon" [source]="target.source ?? 'custom'" [size]="size * 0.75" />
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      color: var(--ink-soft);
    }
  `,
  host: { '[style.width.px]': 'size', '[style.height.px]': 'size' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TargetPictureComponent {
  @Input({ required: true }) target!: MemberTarget;
  /** In pixels. */
  @Input() size = 40;
}
