/*
 * Re-exports common template parts, from Angular's own directives to icons and images, through one
 * list that is both imported and exported.
 */
import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { GridListComponent } from '../page/grid-list/grid-list.component';
import { TabBarComponent } from '../page/tab-bar/tab-bar.component';
import { IconComponent } from '../pictures/icon.component';
import { ImgComponent } from '../pictures/img.component';

/**
 * RouterModule stands here without `forRoot`, so it brings the link and outlet directives but
 * registers no routes.
 */
const PARTS = [
  CommonModule,
  RouterModule,
  TranslatePipe,
  LocaleStringPipe,
  IconComponent,
  ImgComponent,
  GridListComponent,
  TabBarComponent,
];

/** What nearly every template needs. The components listed here must not import it in turn. */
@NgModule({ imports: PARTS, exports: PARTS })
export class CoreUiModule {}
