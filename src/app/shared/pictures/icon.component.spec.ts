import { TestBed } from '@angular/core/testing';
import { IconComponent } from './icon.component';

function show(inputs: object): HTMLElement {
  const fixture = TestBed.createComponent(IconComponent);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  return fixture.nativeElement;
}

describe('IconComponent', () => {
  it.each([
    ['close', '\ue5cd'],
    ['phone', '\ue0cd'],
    ['live_help', 'live_help'],
    ['', undefined],
  ])('draws "%s" from the font', (name, text) => {
    expect(show({ name, source: 'mat' }).querySelector('.material-icons')?.textContent).toBe(text);
  });

  it('refers to the sprite, whatever the name holds', () => {
    const name = '"><image onload="steal()';
    const [use, ...others] = Array.from(show({ name }).querySelectorAll('svg *'));
    expect(use.getAttribute('xlink:href')).toBe(`assets/icons/sprites.svg#${name}`);
    expect(others).toEqual([]);
  });

  it("draws the brand's own symbol, without its scripts", async () => {
    const spritesSvg =
      '<symbol id="location"><path d="M0 0" onload="steal()"/><script>steal()</script></symbol>';
    globalThis.tessaly = {
      context: { config: { data: { localAssetsOverwrite: { spritesSvg } } } },
    };
    const icon = show({ name: 'location' }).querySelector('svg')!;
    const drawn =
      '<use xlink:href="#location"><symbol id="location"><path d="M0 0"></path></symbol></use>';
    await vi.waitFor(() => expect(icon.innerHTML).toBe(drawn));
  });
});
