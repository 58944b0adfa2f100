/*
 * Supplies the texts for the shared Quilo home page and refreshes the member when it opens.
 * Template, styles and parts are shared, so what is particular to this page lies in the class and
 * its providers.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { MemberHomeStart } from '../../shared/home/member-home-start';
import { QuiloHomeBase } from './quilo-home-base';
import { QUILO_PARTS } from './quilo-home-parts';

/** Where the app of Quilo in Hong Kong opens. */
@Component({
  selector: 'app-home-page',
  imports: QUILO_PARTS,
  hostDirectives: [UsesPatterns],
  providers: [MemberHomeStart],
  templateUrl: './quilo-home.html',
  styleUrls: ['../../shared/home/home-frame.scss', './quilo-home.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuiloHkHomePageComponent extends QuiloHomeBase implements OnInit {
  private readonly start = inject(MemberHomeStart);

  /**
   * The values are text keys, not finished words. The names on the left are fixed by their
   * readers, so change only the keys.
   */
  protected readonly texts = {
    greeting: 'app.home-page.greetings',
    have: 'app.home-page.u-hv',
    points: 'app.home-page.points',
    welcome: 'app.home-page.welcome-msg',
    join: 'app.home-page.join-msg',
    joinNow: 'app.home-page.join-now-btn',
    trending: 'app.home-page.whats-trending',
  };

  /**
   * The base class sets itself up first, and only then is the member refreshed.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    this.start.refreshMember();
  }
}
