/*
 * Bundles standalone components into one module, so that importing it makes their selectors known
 * to the importer's templates. One list feeds both the imports and the exports. It adds no
 * providers.
 */
import { NgModule } from '@angular/core';
import { FooterDirectoryComponent } from '../footer/footer-directory.component';
import { FooterComponent } from '../footer/footer.component';
import { FavoriteItemsButtonComponent } from '../page/buttons/favorite-items-button.component';
import { LanguageSelectComponent } from '../page/buttons/language-select.component';
import { RefreshButtonComponent } from '../page/buttons/refresh-button.component';
import { SearchButtonComponent } from '../page/buttons/search-button.component';
import { UserButtonComponent } from '../page/buttons/user-button.component';
import { ContainerLayoutComponent } from '../page/layout/container-layout.component';
import { NavBarComponent } from '../page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../page/sub-bar/sub-bar.component';
import { SwiperComponent } from '../pictures/carousel/swiper.component';

/**
 * Angular refuses to export a standalone component that the module does not import as well, which
 * is why both sides share this list. A component added here reaches the templates of the modules
 * that import this one.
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
