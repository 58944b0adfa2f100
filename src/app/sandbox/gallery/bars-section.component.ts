/*
 * Sets the shared navigation, sub and tab bars side by side, each with a different mix of inputs,
 * so that their looks can be compared. Nearly everything is fixed in the template. The two
 * exceptions are a bar whose flag is set from code through a view query, and the tab bar, whose
 * selection comes back as a toast.
 */
import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../../shared/page/sub-bar/sub-bar.component';
import { TabBarComponent } from '../../shared/page/tab-bar/tab-bar.component';
import { DialogService } from '../../ui/dialogs/dialog.service';

/**
 * The entries differ on purpose: the first alone has a match, and the third alone a displayType,
 * which gives the big button in the middle of the five.
 */
const TABS: NavItem[] = [
  { title: 'app.tabs.home', icon: { name: 'nav-bar-home-outline' }, match: 'test/shared' },
  { title: 'app.tabs.reward', icon: { name: 'nav-bar-reward-outline' } },
  { title: 'app.tabs.ordering', icon: { name: 'nav-bar-ordering-outline' }, displayType: 'bigBtn' },
  { title: 'app.tabs.stores', icon: { name: 'nav-bar-store-list-outline' } },
  { title: 'app.tabs.order-history', icon: { name: 'nav-bar-order-history-outline' } },
];

@Component({
  selector: 'app-bars-section',
  imports: [NavBarComponent, SubBarComponent, TabBarComponent],
  template: `
    <h2>Navigation bar</h2>
    <app-nav-bar class="sample" title="A title that is too long for a phone's bar" back search />
    <app-nav-bar
      class="sample"
      title="In a mini program"
      home
      homeUrl="#home"
      embedded
      refresh
      [logo]="false"
    />
    <app-nav-bar #inHostApp class="sample" title="In the brand's app" />
    <app-nav-bar class="sample" menu useWebDesign />

    <h2>Sub bar</h2>
    <div class="samples">
      <app-sub-bar class="sample" title="Back and close" />
      <app-sub-bar
        class="sample"
        title="A title that is far too long for the room it has"
        [back]="false"
      />
      <app-sub-bar class="sample" title="Title alone" [back]="false" [close]="false" />
    </div>

    <h2>Tab bar</h2>
    <div class="sample">
      <p class="padded soft">The middle tab is a big button.<br />&nbsp;</p>
      <app-tab-bar [tabs]="tabs" enableClickAnimation (tabSelected)="report($event)" />
    </div>
  `,
  styleUrl: './section.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BarsSectionComponent {
  private readonly dialogService = inject(DialogService);

  protected readonly tabs = TABS;

  /** No input brings the exit button: the bar asks the platform. */
  @ViewChild('inHostApp', { static: true })
  protected set inHostApp(bar: NavBarComponent) {
    bar.sdk = true;
  }

  protected report(tab: NavItem): void {
    // Found by identity, so the bar has to emit the very object from TABS: the second entry gives
    // 'Tab 2', while a copy would give 'Tab 0'.
    this.dialogService.showToast(`Tab ${TABS.indexOf(tab) + 1}`);
  }
}
