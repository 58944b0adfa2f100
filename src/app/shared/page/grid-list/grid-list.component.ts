/*
 * Draws a list as tiles through a template that the parent supplies, and cuts it short until the
 * guest expands it. The inputs and one flag decide everything: the getter picks the entries to
 * draw, and the button below them flips the flag. Nothing is cached, so new contents appear at the
 * next change detection.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ContentChild,
  Input,
  numberAttribute,
  TemplateRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../pictures/icon.component';

/** A grid of tiles that shows only its first ones until it is expanded. */
@Component({
  selector: 'app-grid-list',
  imports: [IconComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @for (content of shown; track $index) {
      <div class="tile">
        <ng-container *ngTemplateOutlet="templateVariable ?? null; context: { content }" />
      </div>
    }
    @if (showAll || contents.length > hideAfter) {
      <button
        type="button"
        class="round"
        [attr.aria-label]="'a11y.show-all' | translate"
        [attr.aria-expanded]="showAll"
        (click)="toggle()"
      >
        <app-icon [name]="showAll ? 'expand_less' : 'more_horiz'" source="mat" size="24" />
      </button>
    }
  `,
  styleUrl: './grid-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GridListComponent<Entry> {
  @Input() contents: readonly Entry[] = [];
  /** How many entries show while collapsed. */
  @Input({ transform: numberAttribute }) hideAfter = 1;

  /** Draws one entry: `<ng-template let-store="content">`. */
  @ContentChild(TemplateRef) templateVariable?: TemplateRef<{ content: Entry }>;

  /**
   * Also keeps the button in place once expanded, so that the guest can fold the grid again.
   */
  showAll = false;

  /**
   * With 3 entries and a hideAfter of 2, the first 2 show while collapsed.
   */
  protected get shown(): readonly Entry[] {
    return this.showAll ? this.contents : this.contents.slice(0, this.hideAfter);
  }

  toggle(): void {
    this.showAll = !this.showAll;
  }
}
