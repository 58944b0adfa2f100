import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ContentChild,
  Input,
  type OnInit,
  TemplateRef,
} from '@angular/core';

const DEFAULT_GAP = 10;

/** What the card template gets: `<ng-template let-content="content" let-index="index_">`. */
export interface SwiperCard<T> {
  content: T;
  index_: number;
}

/** A row of cards that scrolls sideways. Each card is as wide as its template makes it. */
@Component({
  selector: 'app-swiper',
  imports: [NgTemplateOutlet],
  template: `
    @for (content of contents; track content) {
      <div class="card" [style.margin-right.px]="gap">
        <ng-container *ngTemplateOutlet="templateVariable; context: { content, index_: $index }" />
      </div>
    }
  `,
  styleUrl: './swiper.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SwiperComponent<T = unknown> implements OnInit {
  @Input() contents: readonly T[] | null | undefined = [];
  /** Options in the style of a carousel, of which only `spaceBetween` is read, once. */
  @Input() config?: { spaceBetween?: number; [option: string]: unknown } | null = {};
  /** Accepted without effect: the row never moves by itself. */
  @Input() autoplay?: unknown;
  /** Accepted without effect: the row has an end. */
  @Input() loop?: unknown;

  @ContentChild(TemplateRef) templateVariable: TemplateRef<SwiperCard<T>> | null = null;

  gap = DEFAULT_GAP;

  ngOnInit(): void {
    this.gap = this.config?.spaceBetween || DEFAULT_GAP;
  }
}
