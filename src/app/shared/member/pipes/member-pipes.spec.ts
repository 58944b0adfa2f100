import { SecurityContext, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { setUpApp } from '@test/pages/app';
import { BreakSentencePipe } from './break-sentence.pipe';
import { SafePipe } from './safe.pipe';
import { TessalyCurrencyPipe } from './tessaly-currency.pipe';
import { TrustHtmlPipe } from './trust-html.pipe';

const make = <T>(pipe: Type<T>) => TestBed.runInInjectionContext(() => new pipe());

describe('the member pages’ pipes', () => {
  it.each([
    ['HK', 12.345, false, '$\u00a012.3'],
    ['JP', 12.345, false, '$\u00a012'],
    ['sg', 12.346, false, '$\u00a012.35'],
    ['SG', 12.5, false, '$\u00a012.5'],
    ['SG', 12.345, true, '$\u00a012'],
    ['GB', 12.345, false, '$\u00a012.3'],
    [undefined, 12.346, false, '$\u00a012.35'],
  ])('in %s writes %d (whole units: %s) as %s', (country, amount, whole, text) => {
    setUpApp({ context: { country } });
    expect(make(TessalyCurrencyPipe).transform(amount, whole)).toBe(text);
  });

  it.each([
    ['tea with some milk', 'tea with some...'],
    ['tea with marshmallows', 'tea with marshmallows'],
    ['cocoa with some marshmallows', 'coc...'],
  ])('shortens "%s" to "%s"', (text, short) => {
    expect(new BreakSentencePipe().transform(text, 3)).toBe(short);
  });

  it('trusts nothing that could run', () => {
    const sanitizer = TestBed.inject(DomSanitizer);
    const html = make(TrustHtmlPipe).transform(
      '<b onclick="steal()">Hi</b><script>steal()</script>',
    );
    const frame = (address: string) =>
      sanitizer.sanitize(SecurityContext.RESOURCE_URL, make(SafePipe).transform(address));

    expect(sanitizer.sanitize(SecurityContext.HTML, html)).toBe('<b>Hi</b>');
    expect(make(TrustHtmlPipe).transform(null)).toBe('');
    expect(['/terms.pdf', 'javascript:steal()'].map(frame)).toEqual(['/terms.pdf', '']);
  });
});
