/*
 * Renders the directive in a small host, moves the host's step and reads the start frame handed to
 * the element's `animate`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { divFadeIn } from './shared-animation-triggers';

@Component({
  selector: 'app-steps',
  imports: [divFadeIn],
  template: '<p [appDivFadeIn]="step"></p>',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class StepsComponent {
  step = 1;
}

// Going from 1 to 2 gives the sign +1 and so 50%; an unchanged step or reduced motion gives no
// call.
it.each([
  [2, false, 'translateX(50%)'],
  [0, false, 'translateX(-50%)'],
  [1, false, undefined],
  [2, true, undefined],
])('from step 1 to %i, with reduced motion %s, slides in from %s', (step, matches, from) => {
  vi.stubGlobal('matchMedia', () => ({ matches }));
  const fixture = TestBed.createComponent(StepsComponent);
  // The first render has no previous value, so the difference is NaN and the mock stays uncalled
  // until the step changes.
  const animate = (fixture.nativeElement.querySelector('p').animate = vi.fn());
  fixture.detectChanges();
  fixture.componentInstance.step = step;
  fixture.changeDetectorRef.markForCheck();
  fixture.detectChanges();
  expect(animate.mock.lastCall?.[0][0].transform).toBe(from);
});
