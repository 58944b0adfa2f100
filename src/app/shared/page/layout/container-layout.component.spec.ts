/*
 * Checks which slots the page frame draws in each state, in which order, and how far down its side
 * columns stick. A test page fills every slot with an empty marker element, and one helper builds
 * it and reads back the markers that were drawn.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { setUpApp } from '@test/pages/app';
import { ContainerLayoutComponent } from './container-layout.component';

const SLOTS =
  'nav notice nav2 empty loading header left center right over coupon action footer status';

/**
 * Fills the slots in the reverse of the expected order, so a correct result can only come from the
 * layout's own template.
 */
@Component({
  imports: [ContainerLayoutComponent],
  template: `
    <app-container-layout [loading]="loading" [empty]="empty" [over]="over" [stickyTop]="stickyTop">
      <i status></i><i footer></i><i action></i><i coupon></i><i over></i><i right></i
      ><i center></i> <i left></i><i header></i><i loading></i><i empty></i><i nav2></i
      ><i notice></i><i nav></i>
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class PageComponent {
  loading = false;
  empty = false;
  over = false;
  stickyTop = 0;
}

function show(state: Partial<PageComponent> = {}, routeData = {}) {
  setUpApp();
  // The layout reads the route's data in its constructor, so the data must be in place before the
  // page is created.
  TestBed.inject(ActivatedRoute).snapshot.data = routeData;
  const fixture = TestBed.createComponent(PageComponent);
  Object.assign(fixture.componentInstance, state);
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  // The names come out in document order; SLOTS serves only to recognise them.
  const slots = [...page.querySelectorAll('i')].flatMap((part) =>
    SLOTS.split(' ').filter((slot) => part.hasAttribute(slot)),
  );
  return { fixture, page, slots: slots.join(' ') };
}

describe('ContainerLayoutComponent', () => {
  it.each([
    [{}, 'nav notice nav2 header left center right coupon action footer status'],
    [{ over: true }, 'nav notice left center right over coupon action footer status'],
    [{ loading: true, over: true }, 'nav loading coupon action'],
    [{ loading: true, empty: true }, 'nav empty loading coupon action'],
  ])('in the state %o draws: %s', (state, slots) => {
    expect(show(state).slots).toBe(slots);
  });

  it('leaves out the navigation bar where the route says so', () => {
    expect(show({ empty: true }, { navbar: false }).slots).toBe('empty coupon action');
  });

  // A height of 8 counts as an area still empty, so the initial 64 stays. A stickyTop of 0 gives
  // way to the measured height, while 100 overrides it.
  it.each([
    { height: 80, stickyTop: 0, top: '80px' },
    { height: 8, stickyTop: 0, top: '64px' },
    { height: 80, stickyTop: 100, top: '100px' },
  ])(
    'keeps the side columns at $top below a bar of $height px, measuring ten times',
    ({ height, stickyTop, top }) => {
      // Must come before the layout starts its interval, or the timer would run on real time.
      vi.useFakeTimers();
      const { fixture, page } = show({ stickyTop });
      const measure = vi
        .spyOn(page.querySelector('.nav-area')!, 'getBoundingClientRect')
        .mockReturnValue(new DOMRect(0, 0, 390, height));
      vi.advanceTimersByTime(30_000);
      fixture.changeDetectorRef.detectChanges();

      expect(page.querySelector<HTMLElement>('.left-column')?.style.top).toBe(top);
      // The tick after the tenth measurement only clears the timer.
      expect(measure).toHaveBeenCalledTimes(10);
    },
  );
});
