import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentFixtureAutoDetect, TestBed } from '@angular/core/testing';
import { SwiperComponent } from './swiper.component';

@Component({
  imports: [SwiperComponent],
  template: `
    <app-swiper [contents]="['Tea', 'Bun']" [config]="{ spaceBetween, slidesPerView: 2.5 }">
      <ng-template let-content="content" let-index="index_">{{ index }} {{ content }}</ng-template>
    </app-swiper>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class Row {
  spaceBetween = 0;
}

describe('SwiperComponent', () => {
  // Inputs are there before the first drawing, as under a real host.
  beforeEach(() => {
    TestBed.overrideProvider(ComponentFixtureAutoDetect, { useValue: false });
  });

  it.each([
    [20, '20px'],
    [0, '10px'],
  ])('draws a card for each entry; a space of %d gives gaps of %s', (space, gap) => {
    const fixture = TestBed.createComponent(Row);
    fixture.componentInstance.spaceBetween = space;
    fixture.detectChanges();
    const cards: HTMLElement[] = Array.from(fixture.nativeElement.querySelectorAll('.card'));
    expect(cards.map((card) => [card.textContent, card.style.marginRight])).toEqual([
      ['0 Tea', gap],
      ['1 Bun', gap],
    ]);
  });
});
