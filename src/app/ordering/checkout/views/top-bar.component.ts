/*
 * Draws a header with a back button and a heading, and places whatever the parent projects after
 * the heading.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** The way back and a title. Unlike the site's bar, it offers nothing that leads away from paying. */
@Component({
  selector: 'app-checkout-top-bar',
  imports: [IconComponent, TranslatePipe],
  template: `
    <header>
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'a11y.back' | translate"
        (click)="location.back()"
      >
        <app-icon source="mat" name="arrow_back_ios" size="20" />
      </button>
      <h1 class="one-line">{{ heading }}</h1>
      <ng-content />
    </header>
  `,
  styleUrl: './top-bar.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TopBarComponent {
  /**
   * Back follows the browser's history, not a fixed route, so the target depends on how the guest
   * arrived.
   */
  protected readonly location = inject(Location);

  /**
   * Shown as given, so the parent must translate it; leaving it out fails the build.
   */
  @Input({ required: true }) heading = '';
}
