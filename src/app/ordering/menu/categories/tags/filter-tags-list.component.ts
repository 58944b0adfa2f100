import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  EventEmitter,
  Input,
  type OnChanges,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Menu } from '../../../../model/menu/menu';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import { ALL_TAG, toggleTag } from './tag-selection';

interface Tag {
  name?: string;
  [localName: `name_${string}`]: string | undefined;
}

const ALL: Tag = {
  name: ALL_TAG,
  name_zh: '全部',
  'name_zh-cn': '全部',
  name_id: 'Semua',
  name_ms: 'Semua',
  name_th: 'ทั้งหมด',
};

/** The row of tags by which the guest narrows the menu, with the coupon entry at its end. */
@Component({
  selector: 'app-filter-tags-list',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './filter-tags-list.component.html',
  styleUrl: './filter-tags-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FilterTagsListComponent extends OrderPageBase implements OnInit, OnChanges, DoCheck {
  /** The page's selection. The marks come from it alone, since a page has two of these rows. */
  @Input() currentTag: readonly string[] = [ALL_TAG];
  /** The selection after a tap. */
  @Output() readonly filterByBadges = new EventEmitter<string[]>();
  /** The guest wants to see the member's coupons. */
  @Output() readonly couponsWanted = new EventEmitter<void>();

  tags: Tag[] = [];
  selectedTag = [ALL_TAG];
  hideCouponTag = false;

  private menu?: Menu | null;

  init(): void {
    this.menu = this.orderContext.menu;
    const offered = (this.menu?.badges ?? []).filter(
      ({ type, name }) => type === 'item' && name !== 'Recommendation',
    );
    this.tags = [ALL, ...offered];
    this.hideCouponTag = this.settingManager.get('hideCouponTag');
  }

  ngOnInit(): void {
    this.init();
    this.analyticsService.trackNewCategoryTag(1, ALL);
  }

  ngOnChanges(): void {
    this.selectedTag = [...this.currentTag];
  }

  ngDoCheck(): void {
    if (this.menu !== this.orderContext.menu) this.init();
  }

  tagClicked(name: string, tag: Tag, index: number): void {
    this.analyticsService.trackNewCategoryTag(index + 1, tag);
    this.selectedTag = toggleTag(this.selectedTag, name);
    this.filterByBadges.emit(this.selectedTag);
  }
}
