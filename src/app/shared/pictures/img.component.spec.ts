import { ComponentFixtureAutoDetect, TestBed } from '@angular/core/testing';
import { patchUrl } from '../../util/picture-address';
import { ImgComponent } from './img.component';

const RESIZING = 'https://lh3.googleusercontent.com/a/tea';

function show(inputs: object) {
  const fixture = TestBed.createComponent(ImgComponent);
  const host: HTMLElement = fixture.nativeElement;
  const set = (changes: object) => {
    Object.entries(changes).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  };
  const img = () => host.querySelector('img');
  const load = () => {
    img()!.dispatchEvent(new Event('load'));
    fixture.detectChanges();
  };
  set(inputs);
  return { host, set, img, load, src: () => img()?.getAttribute('src') };
}

const record = (picture: object, name = 'default') => ({
  name: 'Noodles',
  images: { [name]: picture },
});

describe('pictures', () => {
  // Inputs are there before the first drawing, as under a real host.
  beforeEach(() => {
    TestBed.overrideProvider(ComponentFixtureAutoDetect, { useValue: false });
  });

  const mainland = { network: 'cn', profile: { imgHost2: 'https://cn.example' } };
  it.each([
    [`${RESIZING}=s100-c`, 500, {}, `${RESIZING}=w500`],
    [`${RESIZING}=w500-rw`, 500, { webp: true }, `${RESIZING}=w500-rw`],
    [RESIZING, 0, { webp: true }, `${RESIZING}=s0-rw`],
    [RESIZING, undefined, { webp: true }, `${RESIZING}=rw`],
    [RESIZING, 80, mainland, 'https://cn.example/tea=w80'],
    ['/pictures/tea.webp', 80, {}, '/pictures/tea.webp=w80'],
    ['https://x.hk/pictures/a?b=c', 80, mainland, 'https://x.hk/pictures/a?b=c'],
  ])('asks for %s at width %s with %j', (url, width, tessaly, patched) => {
    globalThis.tessaly = tessaly;
    expect(patchUrl(url, width)).toBe(patched);
  });

  it.each([
    [{ content: [record({ url: 'logo' }, 'logo')], src: 'bound' }, 'logo'],
    [{ content: record({ url: 'wide' }, 'banner'), src: 'bound' }, 'bound'],
    [{ content: record({ url: 'en', url_zh: 'zh' }), locale: 'zh' }, 'zh'],
    [{ content: record({ url: 'en', url_zh: '' }), locale: 'zh' }, undefined],
    [
      { content: record({ url: 'en', source: 'big', surl_zh: '' }), locale: 'zh', useSource: true },
      'big',
    ],
    [{ content: record({ url: 'en', source: '' }), useSource: true }, 'en'],
    [{ content: record({ url: 'https://content.tessaly.example/a', source: 'big' }) }, 'big'],
    [{ src: 'assets/images/a.png' }, 'brand.png'],
    [{ src: 'assets/icons/a.svg' }, 'assets/icons/a.svg'],
  ])('draws %j from %s', (inputs, src) => {
    const images = { 'assets/images/a.png': 'brand.png', 'assets/icons/a.svg': 'brand.svg' };
    globalThis.tessaly = { context: { config: { data: { localAssetsOverwrite: { images } } } } };
    expect(show(inputs).src()).toBe(src);
  });

  it("never shows the former record's picture", () => {
    const picture = show({ content: record({ url: 'first' }), fallback: 'prefix' });
    picture.load();
    picture.set({ content: record({ url: 'second' }) });
    expect(picture.img()!.classList).toContain('waiting');
    picture.load();
    expect(picture.img()!.classList).not.toContain('waiting');

    picture.set({ content: { name: 'Rice' } });
    expect([picture.src(), picture.host.textContent.trim()]).toEqual([undefined, 'R']);
    picture.set({ hideEmpty: true });
    expect(picture.host.children).toHaveLength(0);
  });

  it("is named after its record, in the picture's language", () => {
    const picture = show({ content: { ...record({ url: 'a' }), name_zh: '麵' }, locale: 'zh' });
    expect(picture.img()!.alt).toBe('麵');
    picture.set({ alt: '' });
    expect(picture.img()!.alt).toBe('');
  });

  it('keeps an address from breaking out of a background', () => {
    const { host } = show({ src: 'a (1).png), url(b', type: 'background' });
    expect(host.querySelector('div')!.style.background).toContain('a%20%281%29.png%29,%20url%28b');
  });

  it.each([
    [499, ''],
    [500, 'fading'],
  ])('fades in only what was slow to come: %d ms', (wait, classes) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const picture = show({ src: 'a', animate: true });
    expect(picture.img()!.classList).toContain('waiting');
    vi.advanceTimersByTime(wait);
    picture.load();
    expect(picture.img()!.className).toBe(classes);
  });
});
