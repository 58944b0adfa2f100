import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TabbarHostBase } from '../shared/tabs/tabbar-host-base';
import { TabbedPagesComponent } from '../shared/tabs/tabbed-pages.component';

/** Holds the app's pages of a brand without an edition of its own. */
@Component({
  selector: 'app-root',
  imports: [TabbedPagesComponent],
  templateUrl: '../shared/edition-root.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardAppRootComponent extends TabbarHostBase {}
