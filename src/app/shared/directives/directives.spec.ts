/*
 * Tests three directives through one host component, which records in heard and in tiles what they
 * emit. show() renders it anew for each test, under fake timers, so the delayed measuring of the
 * tiles waits until a test advances the clock. Click times, boxes and the screen width are set by
 * hand.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { ApplyModalStyleDirective } from './apply-modal-style.directive';
import { IntersectionObserverDirective } from './intersection-observer.directive';
import { ThrottleClickDirective } from './throttle-click.directive';
import { VisibleItemsService } from './visible-items.service';

@Component({
  imports: [ApplyModalStyleDirective, IntersectionObserverDirective, ThrottleClickDirective],
  template: `
    <form applyModalStyle (submit)="heard.push('form')">
      <button type="submit" appThrottleClick (throttleClick)="heard.push('button')">Pay</button>
    </form>
    <div appThrottleClick (throttleClick)="heard.push('row')"><input /></div>
    @for (tile of tiles; track tile) {
      <p appIntersectionObserver [itemId]="tile.id" (visibilityChange)="tile.visible = $event"></p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  heard: string[] = [];
  /**
   * Twelve is two more than the ten that are shown unmeasured, so tiles 10 and 11 start hidden.
   */
  tiles = Array.from({ length: 12 }, (_, id) => ({ id, visible: false }));
}

function show() {
  setUpApp();
  const fixture = TestBed.createComponent(HostComponent);
  fixture.detectChanges();
  const all = (selector: string) =>
    Array.from((fixture.nativeElement as Element).querySelectorAll<HTMLElement>(selector));
  return { fixture, host: fixture.componentInstance, all };
}

beforeEach(() => void vi.useFakeTimers());

describe('appThrottleClick', () => {
  it('passes one click per window and keeps all of them from the form', () => {
    const { host, all } = show();
    // No timer runs in between, as on a phone that is busy.
    for (const timeStamp of [0, 100, 350]) {
      const click = new MouseEvent('click', { bubbles: true, cancelable: true });
      // The event's own timeStamp is read-only, so a property on the object hides it. The click at
      // 0 passes, the one at 100 comes too soon, and the one at 350 passes, measured from 0 and
      // not from the swallowed click.
      Object.defineProperty(click, 'timeStamp', { value: timeStamp });
      all('button')[0].dispatchEvent(click);
    }
    // No 'form' is heard, because even the swallowed click has its default, the submit, prevented.
    expect(host.heard).toEqual(['button', 'button']);
  });

  it('makes another element a button, but leaves the keys of a field inside it alone', () => {
    const { host, all } = show();
    const space = () => new KeyboardEvent('keydown', { key: ' ', bubbles: true });
    all('input')[0].dispatchEvent(space());
    expect(host.heard).toEqual([]);
    all('[role=button][tabindex="0"]')[0].dispatchEvent(space());
    expect(host.heard).toEqual(['row']);
  });
});

describe('appIntersectionObserver', () => {
  it('shows ten tiles at once, and then those within 1000 px of the screen', () => {
    const { host, all } = show();
    const hidden = () => host.tiles.filter((tile) => !tile.visible).map(({ id }) => id);
    expect(hidden()).toEqual([10, 11]);

    // With a height of 100, tile 0 ends at -1100, beyond the margin of 1000. Tile 10 starts 900
    // below the screen and counts as near; tile 11, at 1100, does not.
    for (const [index, top] of [
      [0, -1200],
      [10, innerHeight + 900],
      [11, innerHeight + 1100],
    ]) {
      all('p')[index].getBoundingClientRect = () => new DOMRect(0, top, 100, 100);
    }
    TestBed.inject(VisibleItemsService).checkVisibleItems();
    vi.advanceTimersByTime(100);
    expect(hidden()).toEqual([0, 11]);
  });

  it('keeps the entry of a successor, and follows a reused tile to its new id', () => {
    const { fixture, host, all } = show();
    const { items } = TestBed.inject(VisibleItemsService);
    const redraw = (tiles: HostComponent['tiles']) => {
      host.tiles = tiles;
      fixture.detectChanges();
    };
    const successor = { id: 0, visible: false };
    // The tiles are tracked by object, so the successor gets an element of its own and takes over
    // id 0 while the first tile still exists. When that one goes, it must not remove the entry.
    redraw([host.tiles[0], successor]);
    redraw([successor]);
    expect(items.get(0)?.getElement()).toBe(all('p')[0]);

    // The same object keeps its element, so only the id changes: 0 is unregistered, then 20
    // registered.
    successor.id = 20;
    redraw([successor]);
    expect([...items.keys()]).toEqual([20]);
  });
});

describe('applyModalStyle', () => {
  it.each([
    [390, '100%', '100vh'],
    [700, '700px', '700px'],
  ])('sizes a page on a screen of %d px %s by %s', (screen, width, height) => {
    // Stubbed before show(), since the directive sizes its element once, in ngOnInit().
    vi.stubGlobal('innerWidth', screen);
    expect(show().all('form')[0].style).toMatchObject({ width, height });
  });
});
