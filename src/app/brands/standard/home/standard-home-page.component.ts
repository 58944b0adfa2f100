import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HomePageBase } from '../../shared/home/home-page-base';
import { HOME_PARTS } from './home-parts';

/**
 * Where the app opens: the brand's banners and news, and the way to become a member. It does without
 * the usual frame, which would bring the code of ordering to the first screen.
 */
@Component({
  selector: 'app-home-page',
  imports: HOME_PARTS,
  templateUrl: './standard-home-page.component.html',
  styleUrls: ['../../shared/home/home-frame.scss', './standard-home-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardHomePageComponent extends HomePageBase {
  readonly homeBanner = this.bannersOf('app-home-banner');
  readonly homeSwiper = this.bannersOf('app-home-slider');
  readonly homeNews = this.adsOf('app-home-news-list');
  /** Whether the news have their heading even when there are none. */
  protected readonly alwaysNamesNews: boolean = false;

  protected get firstName(): string {
    const { member } = this.memberContext;
    return member?.firstName || member?.name || '';
  }
}
