/*
 * Binds the state that DirectoryLandingBase keeps to the landing view, and hands the view's choice
 * back to modeChanged of that base. The class itself adds just the list of modes that this page
 * allows.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../model/order/order-mode';
import { DirectoryLandingBase } from '../directory-landing-base';
import { LandingViewComponent } from '../landing-view.component';

/** The directory of a brand or a food court, over the page from which it was opened. */
@Component({
  selector: 'app-mode-store-selector-page',
  imports: [LandingViewComponent, TranslatePipe],
  template: `
    <app-landing-view
      [title]="'directory.landing.title' | translate"
      [showBack]="canBack()"
      [showMenu]="hasMenu()"
      [modes]="modes"
      [selectedMode]="selectedMode"
      [courtMode]="courtMode"
      [isReady]="!awaitsCourt"
      (choose)="modeChanged($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeStoreSelectorPageComponent extends DirectoryLandingBase {
  /**
   * A subclass field is set only after the constructor of the base has run, so code in that
   * constructor cannot read this list yet.
   */
  protected override readonly allowedModes: OrderMode[] = [
    'takeaway',
    'delivery',
    'dinein',
    'web',
    'byod',
  ];
}
