/*
 * Supplies fixed sample data to a separate template, which can draw on the shared layout, grid
 * list, sub bar, swiper and picture components. Nothing is loaded or changed here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GridListComponent } from '../../shared/page/grid-list/grid-list.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { SubBarComponent } from '../../shared/page/sub-bar/sub-bar.component';
import { SwiperComponent } from '../../shared/pictures/carousel/swiper.component';
import { ImgComponent } from '../../shared/pictures/img.component';

@Component({
  selector: 'app-frame-section',
  imports: [
    ContainerLayoutComponent,
    GridListComponent,
    ImgComponent,
    SubBarComponent,
    SwiperComponent,
  ],
  templateUrl: './frame-section.component.html',
  styleUrls: ['./section.scss', './frame-section.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FrameSectionComponent {
  /**
   * Plain names for the template; their order here is the order in which a loop over them runs.
   */
  protected readonly states = ['Content', 'Loading', 'Empty', 'Over'];
  /**
   * Each name is wrapped in an object, so 'Central' becomes { name: 'Central' } and the template
   * reads a property as it would from a real store.
   */
  protected readonly stores = [
    'Central',
    'Jordan',
    'Mong Kok',
    'Sha Tin',
    'Tai Po',
    'Wan Chai',
  ].map((name) => ({ name }));
}
