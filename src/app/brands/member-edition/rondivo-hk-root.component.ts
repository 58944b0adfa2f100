/*
 * Frames the pages with the shared root template and colours the tab bar through two custom
 * properties. Where the browser knows `color-mix`, the bar's text is 78% text colour and 22% brand
 * colour; elsewhere it keeps the full text colour. The user's language becomes a class of the
 * host.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TabbarHostBase } from '../shared/tabs/tabbar-host-base';
import { TabbedPagesComponent } from '../shared/tabs/tabbed-pages.component';

/** Holds the app’s pages of Rondivo. Its tab bar lies on the brand’s colour. */
@Component({
  selector: 'app-root',
  imports: [TabbedPagesComponent],
  templateUrl: '../shared/edition-root.component.html',
  styles: `
    :host {
      --tab-bar-bg: var(--brand);
      --tab-bar-text: var(--on-brand);
    }

    @supports (color: color-mix(in srgb, red, blue)) {
      :host {
        --tab-bar-text: color-mix(in srgb, var(--on-brand) 78%, var(--brand));
      }
    }
  `,
  host: { '[class]': 'context.userLang' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkRootComponent extends TabbarHostBase {
  override readonly activeColor = '#fff';
}
