import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Category } from '../../../../model/menu/category';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

export const hasUnreadNotice = ({ warning, isWarningViewed }: Category): boolean =>
  !!warning && !isWarningViewed;

/** A category's warning. It lies over a tile, in the same cell, and takes the tap in its place. */
@Component({
  selector: 'app-category-notice',
  imports: [IconComponent, LocaleStringPipe],
  template: `
    <button type="button" class="warning" [class]="layout">
      <span class="note">
        <app-icon source="mat" name="feedback" size="18" />
        <span class="clamp2">{{ category | i18n: t.getCurrentLang() : 'warning' }}</span>
      </span>
    </button>
  `,
  styleUrl: './category-notice.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CategoryNoticeComponent {
  protected readonly t = inject(TranslateService);

  @Input({ required: true }) category!: Category;
  /** That of the tile beneath. */
  @Input() layout = 'list';
}
