/*
 * Checks theming through its visible outcome: the style variables on the root element and the dark
 * class on the body. Each test gets a fresh service from `TestBed`, so no record counts as themed
 * yet, while the document itself is shared by the tests.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Brand } from '../../model/store/brand';
import { ThemeColorService } from './theme-color.service';

const variable = (name: string) => document.documentElement.style.getPropertyValue(name);

describe('ThemeColorService', () => {
  let theme: ThemeColorService;
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    theme = TestBed.inject(ThemeColorService);
  });

  it('gives a brand without colours the standard ones, in shades', () => {
    // Without a `primary` the whole set of defaults applies, so even the black `secondary` given
    // here is ignored.
    theme.setThemeByContent({ id: 1, colors: { secondary: '#000000' } });
    expect(['--P', '--P500', '--A', '--W'].map(variable)).toEqual([
      '#eb5a4b',
      '#eb5a4b',
      '#ff4081',
      '#f44336',
    ]);
    expect(['--PC50', '--PC900'].map(variable)).toEqual(['#000000', '#ffffff']);
    expect(variable('--palette-primary-500')).toBe('235, 90, 75');
  });

  // A grey's brightness equals its channel: 154 is below the limit of 155 and takes white text,
  // 155 takes black. The light grey's ink is its 900 shade, 155 halved and rounded to 78, or 4e.
  it.each([
    ['#9a9a9a', '#ffffff', '#9a9a9a'],
    ['#9b9b9b', '#000000', '#4e4e4e'],
    ['navy', '#ffffff', '#000080'],
  ])('writes on %s in %s, and on white in %s', (primary, text, ink) => {
    theme.setThemeByColors({ primary });
    expect(['--PC', '--PI'].map(variable)).toEqual([text, ink]);
  });

  it('skips the record themed last, and stays dark once it is', () => {
    theme.setThemeByContent({ id: 1, colors: { primary: '#111111', isDark: true } });
    // Same id as before, so these colours are never read.
    theme.setThemeByContent({ id: 1, colors: { primary: '#222222' } });
    expect(variable('--P')).toBe('#111111');
    theme.setThemeByContent({ id: 2, colors: { primary: '#333333' } });
    expect([variable('--P'), document.body.classList.contains('isDarkTheme')]).toEqual([
      '#333333',
      true,
    ]);
  });

  it("follows the address from the brand's colours to the group's", async () => {
    const brand = Object.assign(new Brand(), { id: 1, colors: { primary: '#111111' } });
    const group = { id: 2, colors: { primary: '#222222' } };
    globalThis.tessaly = { context: { brand, group } };
    theme.setThemeByContext();
    expect(variable('--P')).toBe('#111111');
    // The subscription made by `setThemeByContext` reacts to the new query; no second call is
    // needed.
    await TestBed.inject(Router).navigateByUrl('/?groupId=2');
    expect(variable('--P')).toBe('#222222');
  });
});
