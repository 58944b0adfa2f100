/*
 * Draws one tab for each mode inside a carousel and reports a tap through choose. The selection is
 * not kept here: the parent has to pass the new mode back as selected before another tab looks
 * chosen. The same value also opens the carousel at its place in the list.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformService } from '../../../core/shell/platform.service';
import type { OrderMode } from '../../../model/order/order-mode';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { CarouselComponent } from '../../../shared/pictures/carousel/carousel.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** The ways to order, as tabs with pictures. More than three turn, and the next one peeps out. */
@Component({
  selector: 'app-mode-tabs',
  imports: [ArrowKeysDirective, CarouselComponent, TranslatePipe],
  template: `
    <app-carousel
      overlaid
      [arrows]="platformService.isDesktop()"
      appArrowKeys
      [tabList]="'directory.pages.mode-store-selector-page.order-type' | translate"
      [slides]="modes"
      [first]="modes.indexOf(selected ?? '')"
      [perView]="modes.length > 3 ? 3.35 : modes.length"
      [step]="1"
      [gap]="8"
    >
      <ng-template let-mode>
        <button
          type="button"
          role="tab"
          class="choice-box"
          [class.chosen]="mode === selected"
          [attr.aria-selected]="mode === selected"
          (click)="choose.emit(mode)"
        >
          <img [src]="'assets/images/order-mode/' + mode + '.svg'" alt="" />
          {{ 'modes.' + mode | translate }}
        </button>
      </ng-template>
    </app-carousel>
  `,
  styleUrl: './mode-tabs.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeTabsComponent {
  /**
   * Protected, because the template asks it whether to show arrows.
   */
  protected readonly platformService = inject(PlatformService);

  /**
   * Each mode is also part of a picture's path and of a translation key, so a new one needs both.
   * Four modes give 3.35 tabs to a view, three give exactly 3.
   */
  @Input() modes: OrderMode[] = [];
  /**
   * Without a selection, indexOf finds nothing and the carousel gets -1 as its first slide; no tab
   * is then marked.
   */
  @Input() selected?: OrderMode | null;
  @Output() readonly choose = new EventEmitter<OrderMode>();
}
