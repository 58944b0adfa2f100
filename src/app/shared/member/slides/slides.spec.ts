import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import type { Ad } from '../../../model/store/ad';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { AdSlidesComponent } from './ad-slides.component';
import { ReviseedPrivilegeComponent } from './reviseed-privilege.component';
import { slideAddress } from './slide-link';

const ad = (id: number, more = {}) =>
  ({ id, name: `Ad ${id}`, trigger: ['tooltip'], ...more }) as Ad;
const shown = (ads: Ad[]) => {
  setUpApp({ context: { ads } });
  return render(ReviseedPrivilegeComponent);
};

it('the dialog shows the open privileges that are for everybody, and closes all dialogs', () => {
  const limited = [{ modes: ['delivery'] }, { users: ['member'] }, { storeIds: [5] }];
  const { all } = shown([ad(1), ...limited.map((more, index) => ad(index + 2, more)), ad(7)]);
  expect(all('app-img')).toHaveLength(2);
  const closeAll = vi.spyOn(TestBed.inject(DialogService), 'closeAll');
  all('.icon-button')[0]!.click();
  expect(closeAll).toHaveBeenCalledOnce();
});

it('without a privilege there is nothing to close', () => {
  expect(shown([]).all('button')).toEqual([]);
});

const links = {
  ios: { url: 'https://ios', url_zh: 'https://ios/zh' },
  android: { url: 'https://android' },
  app: { url: 'tea.example', url_zh: 'https://tea.example/zh' },
  default: { url: '#register' },
};

// prettier-ignore
it.each([
  ['on an iPhone', links, { ios: true, language: 'en' }, 'https://ios'],
  ['on an iPhone, in Chinese', links, { ios: true, language: 'zh' }, 'https://ios/zh'],
  ['on an iPhone, in Thai', links, { ios: true, language: 'th' }, ''],
  ['on Android, in Chinese', links, { android: true, language: 'zh' }, ''],
  ['in the app', links, { isApp: true, language: 'en' }, 'http://tea.example'],
  ['in the app, in Chinese', links, { isApp: true, language: 'zh' }, 'https://tea.example/zh'],
  ['in a browser', links, { language: 'en' }, ''],
  ['without links', undefined, { language: 'en' }, ''],
])('the link of a slide %s', (_, adLinks, place, address) => {
  const at = { ios: false, android: false, ...place };
  expect(slideAddress(ad(1, { links: adLinks }), at)).toBe(address);
  expect(slideAddress(ad(1, { links: adLinks, promotionType: 'Item', promotionId: 4 }), at)).toBe('');
});

it('the button of a slide opens its link in a new window', () => {
  setUpApp();
  const open = vi.spyOn(window, 'open').mockReturnValue(window);
  const slides = [
    ad(1, { links: { default: { url: 'tea.example', buttonText: 'Our teas' } } }),
    ad(2),
  ];
  const { tap, texts } = render(AdSlidesComponent, { slides, isTooltipExist: true });
  expect(texts('.slide button')).toEqual(['Our teas']);
  tap('Our teas');
  expect(open).toHaveBeenCalledWith('http://tea.example', '_blank');
});
