import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  type DoCheck,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Data } from '../../../../model/data';
import type { Badge } from '../../../../model/menu/badge';
import type { Category } from '../../../../model/menu/category';
import { Item } from '../../../../model/menu/item';
import { policyTier } from '../../../../model/rules/policy-tier';
import { fallbackPicture } from '../../../../model/store/fallback-picture';
import { IntersectionObserverDirective } from '../../../../shared/directives/intersection-observer.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { PointDisplayPipe } from '../../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { hasImage } from '../../../../util/has-image';
import { localized } from '../../../../util/localized';
import { OrderPageBase } from '../../../base/order-page-base';
import { fromPrice, memberBadges, ordinaryPrice } from './card-rules';
import { DishPictureComponent } from './dish-picture.component';
import { ExclusiveMarksComponent } from './exclusive-marks.component';
import { ItemTagPipe } from './item-tag.pipe';

const PLAIN_TAG_COLOUR = '#000';
const TAG_IMAGE_WIDTH = 400;

let cardCount = 0;

/** The tile of one menu item. It decides nothing: it reports taps, and its host acts. */
@Component({
  selector: 'app-item-card',
  imports: [
    DishPictureComponent,
    ExclusiveMarksComponent,
    IconComponent,
    ImgComponent,
    IntersectionObserverDirective,
    ItemTagPipe,
    LocaleStringPipe,
    PointDisplayPipe,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './item-card.component.html',
  styleUrl: './item-card.component.scss',
  // The keyboard reaches this through the plus button, which has no action of its own.
  host: { '(click)': 'item && addClicked(category, item)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemCardComponent extends OrderPageBase implements OnChanges, DoCheck {
  private readonly cd = inject(ChangeDetectorRef);

  @Input() item?: Item;
  @Input() category?: Category;
  /** The item is in the order. */
  @Input() selected = false;
  @Input() soldout = false;
  /** The item is being prepared, and cannot be ordered yet. */
  @Input() making = false;
  @Input() memberExclusive = false;
  @Input() quantity = 0;
  /** "list", "grid" or "grid3". */
  @Input() layout = 'list';
  @Input() isFavorite = false;
  /** The host knows that the tile is about to show: it is drawn without waiting to be measured. */
  @Input() drawAtOnce = false;

  @Output() readonly itemClicked = new EventEmitter<Item>();
  @Output() readonly removeClicked = new EventEmitter<void>();
  @Output() readonly favoriteItemClicked = new EventEmitter<void>();

  @ViewChild('plus') private plus?: ElementRef<HTMLElement>;

  /** A tap leads to a choice of variations. */
  isParent = false;
  /** A tap adds the item at once, so the tile has plus and minus. */
  isSimpleItem = false;
  /** The "from" price. It is the card's own: the item is shared, and its prices change. */
  minPrice?: number;
  /** The price that a member's price is compared with. */
  originalPrice?: number;
  hideMinPrice = false;
  memberTierName?: string;
  itemUrl?: string;
  membershipBadge: Badge[] = [];
  exclusivePriceIcon: Badge[] = [];
  /** Whether the tile's content is drawn. Far from the window it is an empty card. */
  preLoad = !this.isLazy;

  /** An item can stand on a page more than once, so its id would not do. */
  protected readonly visibilityKey = `item-card-${++cardCount}`;
  /** The last change of the quantity. An animation restarts only under another name: `turn`. */
  protected itemQty?: { rising: boolean; turn: boolean };
  private describedFrom: unknown[] = [];

  ngOnChanges({ quantity, drawAtOnce }: SimpleChanges): void {
    if (drawAtOnce?.currentValue) this.preLoad = true;
    if (quantity && !quantity.firstChange) {
      this.itemQty = { rising: this.quantity > quantity.previousValue, turn: !this.itemQty?.turn };
    }
  }

  /** Prices, member and language change in place, where no input would tell of it. */
  ngDoCheck(): void {
    const { item, category, context } = this;
    const prices = [item?.price, item?.minPrice];
    const sources = [item, ...prices, category, context.member, context.userLang];
    if (sources.every((source, index) => source === this.describedFrom[index])) return;
    this.describedFrom = sources;
    if (item) this.describe(item);
    this.cd.markForCheck();
  }

  addClicked(_category: Category | undefined, item: Item): void {
    this.itemClicked.emit(item);
  }

  minusClicked(): void {
    // The minus goes with the last unit, and would take the focus with it.
    if (this.quantity === 1) this.plus?.nativeElement.focus({ preventScroll: true });
    this.removeClicked.emit();
  }

  favoriteClicked(): void {
    this.favoriteItemClicked.emit();
  }

  onVisibilityChange(visible: boolean): void {
    if (!this.isLazy || visible === this.preLoad) return;
    this.preLoad = visible;
    // Emptying the tile binds no listener, so it can do without the zone and a redraw of the page.
    if (visible) this.cd.markForCheck();
    else this.cd.detectChanges();
  }

  getTagBackGroundColor(tag: string): string {
    return this.badgeOf(tag)?.bgColor || PLAIN_TAG_COLOUR;
  }

  getImageTag(tag: string): string | undefined {
    const badge = this.badgeOf(tag);
    return badge ? Data.getImage(badge, 'default', TAG_IMAGE_WIDTH, true) : '';
  }

  getItemUrl(): string | undefined {
    return (
      fallbackPicture(this.orderContext.brand, 'item') ??
      fallbackPicture(this.context.brand, 'item')
    );
  }

  /** Neither a set nor a parent of variations. */
  isALaCarteItem(): boolean {
    const { item } = this;
    return !!item && !Item.isSet(this.category, item) && !Item.isVariations(item, this.singleChild);
  }

  getValidMembershipTags(tiers: string[] | undefined, badges: Badge[]): Badge[] {
    return memberBadges(tiers, badges, this.settingManager.get('isCombinedMembershipTags', true));
  }

  protected get name(): string {
    const field = this.isParent && this.item?.title ? 'title' : 'name';
    return localized(this.item, this.context.userLang, field);
  }

  protected get tierLabel(): string {
    const { member, userLang } = this.context;
    const membership = member?.membership;
    if (membership?.memberTierPolicy) return localized(membership.memberTierPolicy, userLang);
    return localized(membership, userLang, 'tierName') || localized(membership, null, 'tier');
  }

  protected get hasPicture(): boolean {
    return hasImage(this.item, 'default') || !!this.itemUrl;
  }

  protected get tagsAsImages(): boolean {
    return this.settingManager.get('isItemTagImage');
  }

  protected get showsFavorite(): boolean {
    const offered = this.layout !== 'grid3' && this.settingManager.get('menu.showFav');
    return offered && this.isLoggedIn() && this.context.member?.guest !== null;
  }

  /** Whether minus and the quantity stand beside the plus. */
  protected get showsQuantity(): boolean {
    if (!this.isSimpleItem || !(this.quantity > 0)) return false;
    const detailed = this.settingManager.get('alacarteGridItemShowDetailedControl', true);
    return this.layout === 'list' || detailed;
  }

  /** Works out what the tile shows of the item. */
  protected describe(item: Item): void {
    const badges = this.orderContext.menu?.badges ?? [];
    const tiers = item.memberTier?.length ? item.memberTier : this.category?.memberTier;
    const tier = policyTier(this.context.member?.membership)?.toString();
    const marksTierPrice = ({ type, memberTier }: Badge) =>
      type === 'item-member-price' && !!tier && memberTier?.includes(tier);

    this.isParent = Item.isVariations(item, this.singleChild);
    this.minPrice = fromPrice(item, this.singleChild);
    this.originalPrice = ordinaryPrice(item);
    this.isSimpleItem =
      this.settingManager.get('menu.quickAlacarte') &&
      this.isALaCarteItem() &&
      !this.cartService.isRequiredModifier(item);
    this.memberTierName = tier;
    this.itemUrl = this.getItemUrl();
    this.membershipBadge = this.getValidMembershipTags(tiers, badges);
    this.exclusivePriceIcon = item.originalPrice ? badges.filter(marksTierPrice) : [];
    this.hideMinPrice = this.settingManager.get('hideMinPrice');
  }

  private get isLazy(): boolean {
    return !this.settingManager.get('disableItemCradLazyLoadFeature');
  }

  private get singleChild(): boolean {
    return this.settingManager.get('singleChildShowVariation');
  }

  private badgeOf(tag: string): Badge | undefined {
    return this.orderContext.menu?.badges?.find((badge) => badge.tag === tag);
  }
}
