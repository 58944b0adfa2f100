/*
 * Is the standard home page with one switch, alwaysNamesNews, turned on. Template, styles and
 * parts are those of the standard edition, named again here because a subclass does not inherit
 * them from the parent's decorator.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HOME_PARTS } from '../../standard/home/home-parts';
import { StandardHomePageComponent } from '../../standard/home/standard-home-page.component';

/** Where the app of Wenlaki opens. */
@Component({
  selector: 'app-home-page',
  imports: HOME_PARTS,
  templateUrl: '../../standard/home/standard-home-page.component.html',
  styleUrls: [
    '../../shared/home/home-frame.scss',
    '../../standard/home/standard-home-page.component.scss',
  ],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WenlakiHomePageComponent extends StandardHomePageComponent {
  protected override readonly alwaysNamesNews = true;
}
