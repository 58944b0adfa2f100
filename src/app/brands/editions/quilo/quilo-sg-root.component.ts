/*
 * Fits the shared tab bar host to this edition: template and tabbed pages are the common ones, and
 * only the active colour is set here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TabbarHostBase } from '../../shared/tabs/tabbar-host-base';
import { TabbedPagesComponent } from '../../shared/tabs/tabbed-pages.component';

/** Holds the app’s pages of Quilo in Singapore. */
@Component({
  selector: 'app-root',
  imports: [TabbedPagesComponent],
  templateUrl: '../../shared/edition-root.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuiloSgRootComponent extends TabbarHostBase {
  override readonly activeColor = 'var(--brand-ink)';
}
