import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AdService } from '../../../core/ads/ad.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../../platform/navigation/menus/navigation-menu.service';
import { cssUrl } from '../../../util/page/css-url';
import { globalContext } from '../../../util/tessaly';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';

/** The tabs at the foot of the home screens. It reports taps; its host navigates. */
@Component({
  selector: 'app-tab-bar',
  imports: [IconComponent, ImgComponent, TranslatePipe],
  templateUrl: './tab-bar.component.html',
  styleUrl: './tab-bar.component.scss',
  host: { '[style.--seasonal-big-btn-bg]': 'seasonalBigBtnBgUrl' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TabBarComponent {
  readonly router = inject(Router);
  readonly translate = inject(TranslateService);
  readonly navigationMenuService = inject(NavigationMenuService);
  readonly adService = inject(AdService);
  readonly context = inject(SubscribeService);

  @Input() tabs: readonly NavItem[] = [];
  @Input() activeColor = 'var(--tab-bar-active)';
  @Input() defaultColor = 'var(--tab-bar-text)';
  @Input() backgroundColor = 'var(--tab-bar-bg)';
  /** Tabs darken while pressed. */
  @Input({ transform: booleanAttribute }) enableClickAnimation = false;
  @Output() readonly tabSelected = new EventEmitter<NavItem>();

  get currentLang(): string | undefined {
    const { userLang, lang } = this.context;
    return this.translate.getCurrentLang() || userLang || lang || globalContext().userLang;
  }

  /** The season's picture for the big button. */
  get seasonalBigBtnIconUrl(): string | undefined {
    return this.seasonalPicture('default');
  }

  /** The season's background for the big button, as a style value. */
  get seasonalBigBtnBgUrl(): string | undefined {
    const address = this.seasonalPicture('background');
    return address && cssUrl(address);
  }

  /** One at the most: a page of the membership may be named like another tab. */
  isTabActive(tab: NavItem, address: string): boolean {
    return tab === this.tabs.find((one) => this.navigationMenuService.hasRouteMatch(one, address));
  }

  tabClicked(tab: NavItem): void {
    this.tabSelected.emit(tab);
  }

  getIconName(tab: NavItem, isActive: boolean): string | undefined {
    return (isActive && tab.activeIcon?.name) || tab.icon?.name;
  }

  /** The symbol of a picture that holds words: "promo.svg" is "promo-zh" or "promo-en". */
  getLanguageImage(name: string | undefined): string {
    if (!name) return '';
    const language = this.translate.getCurrentLang()?.includes('zh') ? 'zh' : 'en';
    return `${name.replace(/\.[^.]*$/, '')}-${language}`;
  }

  private seasonalPicture(variant: 'default' | 'background'): string | undefined {
    const ads = this.context.ads ?? globalContext().ads;
    return (
      this.adService.getSeasonalAdImageUrl(
        ads,
        'app-seasonal-big-btn',
        this.currentLang,
        variant,
      ) || undefined
    );
  }
}
