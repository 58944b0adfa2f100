import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TabbarHostBase } from '../../shared/tabs/tabbar-host-base';
import { TabbedPagesComponent } from '../../shared/tabs/tabbed-pages.component';

/** Holds the app’s pages of Quorel, whose menu tab opens the edition’s own side menu. */
@Component({
  selector: 'app-root',
  imports: [TabbedPagesComponent],
  templateUrl: '../../shared/edition-root.component.html',
  styles: `
    :host {
      --tab-bar-bg: #1d1d1f;
      --tab-bar-text: var(--on-ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuorelRootComponent extends TabbarHostBase {
  override readonly menuPath = 'appside/menu';
  override readonly activeColor = 'var(--A)';
}
