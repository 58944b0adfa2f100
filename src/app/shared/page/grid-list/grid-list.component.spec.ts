/*
 * Checks that the grid starts collapsed and shows everything after a tap on its button. A small
 * host supplies three entries and a template, so the cases also prove that each entry reaches that
 * template as its content.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { GridListComponent } from './grid-list.component';

@Component({
  imports: [GridListComponent],
  template: `
    <app-grid-list [contents]="['a', 'b', 'c']" [hideAfter]="hideAfter">
      <ng-template let-name="content"
        ><b>{{ name }}</b></ng-template
      >
    </app-grid-list>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  hideAfter = 1;
}

describe('GridListComponent', () => {
  // With 2 of 3 entries showing there is a rest to unfold, so the button appears; with 3 of 3
  // there is none.
  it.each([
    { hideAfter: 2, collapsed: 'ab', hasButton: true },
    { hideAfter: 3, collapsed: 'abc', hasButton: false },
  ])('shows $collapsed of abc, and the rest after a tap', ({ hideAfter, collapsed, hasButton }) => {
    setUpApp();
    const fixture = TestBed.createComponent(HostComponent);
    fixture.componentInstance.hideAfter = hideAfter;
    const grid: HTMLElement = fixture.nativeElement;
    // Redraws before reading, so a changed field or a tap counts.
    const shown = () => {
      fixture.detectChanges();
      return [...grid.querySelectorAll('b')].map((tile) => tile.textContent).join('');
    };

    expect(shown()).toBe(collapsed);
    expect(!!grid.querySelector('button')).toBe(hasButton);
    grid.querySelector('button')?.click();
    expect(shown()).toBe('abc');
  });
});
