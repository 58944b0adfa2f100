/*
 * Checks that tokens end up as style variables on the document element, and that messages set them
 * only when they come from the page's own origin and carry a map.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { ThemeTokenService } from './theme-token.service';
import { TokensPageComponent } from './tokens-page.component';

/**
 * Reads the inline style alone, and gives '' for a variable that is not set.
 */
const valueOf = (name: string) => document.documentElement.style.getPropertyValue(name);

describe('design tokens', () => {
  // All tests share one document, so a size set by one would otherwise show in the next.
  beforeEach(() => document.documentElement.style.removeProperty('--size'));

  it('of two with one name the later wins, and what they do not name stays', () => {
    setUpApp();
    render(TokensPageComponent).component.handleCssVars({ shade: '#ee2222' });
    TestBed.inject(ThemeTokenService).setTokens([
      { name: 'size', value: '2px' },
      { name: 'size', value: 3 },
    ]);
    expect([valueOf('--shade'), valueOf('--size')]).toEqual(['#ee2222', '3']);
  });

  it.each([
    [location.origin, { cssmap: { size: '20px' } }, '20px'],
    ['https://stranger.example', { cssmap: { size: '20px' } }, ''],
    [location.origin, null, ''],
  ])('a message from %s with %j sets "%s"', (origin, data, expected) => {
    TestBed.inject(ThemeTokenService).listenTestCss();
    window.dispatchEvent(new MessageEvent('message', { origin, data }));
    expect(valueOf('--size')).toBe(expected);
  });
});
