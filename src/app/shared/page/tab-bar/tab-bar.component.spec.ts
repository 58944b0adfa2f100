import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { visit, type VisitOptions } from '@test/fakes/browser-history';
import { Ad } from '../../../model/store/ad';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { TabBarComponent } from './tab-bar.component';

const TABS: NavItem[] = [
  { match: 'home', icon: { name: 'house' }, activeIcon: { name: 'house-filled' } },
  { match: 'order', icon: { name: 'bowl' }, displayType: 'bigBtn' },
  { match: 'offers', image: 'promo.svg' },
  // Matches the same address.
  { match: 'ho', icon: { name: 'clock' } },
];

async function show(language: string, options?: VisitOptions) {
  await visit('/home', options);
  TestBed.inject(TranslateService).use(language);
  const fixture = TestBed.createComponent(TabBarComponent);
  fixture.componentRef.setInput('tabs', TABS);
  fixture.detectChanges();
  const bar: HTMLElement = fixture.nativeElement;
  const tabs = [...bar.querySelectorAll('button')];
  const pictures = tabs.map(
    (tab) => tab.querySelector('img')?.getAttribute('src') ?? /#([\w-]+)"/.exec(tab.innerHTML)?.[1],
  );
  return { fixture, bar, tabs, pictures };
}

describe('TabBarComponent', () => {
  it('marks the tab of the address, and reports a tap', async () => {
    const { fixture, tabs, pictures } = await show('th');
    const selected = vi.fn();
    fixture.componentInstance.tabSelected.subscribe(selected);
    tabs[2].click();

    expect(tabs.map((tab) => tab.getAttribute('aria-current'))).toEqual(['page', null, null, null]);
    expect(pictures).toEqual(['house-filled', 'bowl', 'promo-en', 'clock']);
    expect(selected).toHaveBeenCalledExactlyOnceWith(TABS[2]);
  });

  it('dresses the big button for the season', async () => {
    const images = { default: { url: '/lantern.png' }, background: { url: '/night sky.png' } };
    const ad = Object.assign(new Ad(), { id: 1, trigger: ['app-seasonal-big-btn'], images });
    const { bar, pictures } = await show('zh-cn', { context: { ads: [ad] } });

    expect(pictures).toEqual(['house-filled', '/lantern.png', 'promo-zh', 'clock']);
    expect(bar.style.getPropertyValue('--seasonal-big-btn-bg')).toContain('/night%20sky.png');
  });
});
