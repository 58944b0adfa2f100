/*
 * Fills in the shared Quilo home for Singapore: it supplies the translation keys, lets ads open on
 * a tap, and runs the member's start-up steps once the base class has set itself up. The
 * navigation handlers come from the base class and the markup from the template shared by both
 * homes.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { MemberHomeStart } from '../../shared/home/member-home-start';
import { QuiloHomeBase } from './quilo-home-base';
import { QUILO_PARTS } from './quilo-home-parts';

/** Where the app of Quilo in Singapore opens. */
@Component({
  selector: 'app-home-page',
  imports: QUILO_PARTS,
  hostDirectives: [UsesPatterns],
  providers: [MemberHomeStart],
  templateUrl: './quilo-home.html',
  styleUrls: ['../../shared/home/home-frame.scss', './quilo-home.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuiloSgHomePageComponent extends QuiloHomeBase implements OnInit {
  /**
   * Provided by this component, so each page instance has its own.
   */
  private readonly start = inject(MemberHomeStart);

  protected readonly texts = {
    greeting: 'app.home-page.quilo.hi',
    have: 'app.home-page.quilo.u-hv',
    points: 'app.home-page.quilo.points',
    welcome: 'app.home-page.quilo.welcome-msg',
    join: 'app.home-page.quilo.join-msg',
    joinNow: 'app.home-page.quilo.join-now-btn',
    trending: 'app.home-page.quilo.whats-trending',
  };
  protected override readonly opensAds = true;

  override ngOnInit(): void {
    super.ngOnInit();
    this.start.refreshMember();
    this.start.openPopupAds();
  }
}
