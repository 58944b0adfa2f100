/*
 * Gathers the frame, bars, buttons, carousel and footers so that a single import brings them all
 * into a template. One array feeds both the imports and the exports of the module, so whatever
 * comes in is handed on, and nothing is declared here.
 */
import { NgModule } from '@angular/core';
import { FooterDirectoryComponent } from '../footer/footer-directory.component';
import { FooterComponent } from '../footer/footer.component';
import { SwiperComponent } from '../pictures/carousel/swiper.component';
import { FavoriteItemsButtonComponent } from './buttons/favorite-items-button.component';
import { LanguageSelectComponent } from './buttons/language-select.component';
import { RefreshButtonComponent } from './buttons/refresh-button.component';
import { SearchButtonComponent } from './buttons/search-button.component';
import { UserButtonComponent } from './buttons/user-button.component';
import { ContainerLayoutComponent } from './layout/container-layout.component';
import { NavBarComponent } from './nav-bar/nav-bar.component';
import { SubBarComponent } from './sub-bar/sub-bar.component';

/**
 * Each entry has to be standalone, or Angular rejects it among the imports. A component removed
 * here becomes unknown to templates that get it through this module alone.
 */
const PARTS = [
  ContainerLayoutComponent,
  FavoriteItemsButtonComponent,
  FooterComponent,
  FooterDirectoryComponent,
  LanguageSelectComponent,
  NavBarComponent,
  RefreshButtonComponent,
  SearchButtonComponent,
  SubBarComponent,
  SwiperComponent,
  UserButtonComponent,
];

/** Everything that stands around a page's content: frame, bars and footers. */
@NgModule({ imports: PARTS, exports: PARTS })
export class ComponentsModule {}
