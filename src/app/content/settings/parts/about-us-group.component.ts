/*
 * Draws one button per entry, in the order given, and reports a tap through its output. It neither
 * filters the entries nor navigates; both are left to the parent, which can add rows of its own
 * below them in the same card.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import type { AboutUsEntry } from './about-us';

/** The brand's texts to read. Further rows are content: buttons with the class "list-row". */
@Component({
  selector: 'app-about-us-group',
  imports: [IconComponent, TranslatePipe],
  template: `
    <h2 class="list-title">
      <app-icon name="error_outline" source="mat" size="22" />
      {{ 'crm.settings.about-us' | translate }}
    </h2>
    <section class="list-card">
      @for (entry of entries; track entry) {
        <button type="button" class="list-row" (click)="opened.emit(entry)">
          <span class="grow">{{ entry.label | translate }}</span>
          <app-icon class="row-end" name="chevron_right" source="mat" size="20" />
        </button>
      }
      <ng-content />
    </section>
  `,
  styleUrl: './settings-rows.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AboutUsGroupComponent {
  /**
   * Rows are tracked by object identity. A new array that holds the same entry objects, such as a
   * filtered ABOUT_US, keeps their buttons.
   */
  @Input({ required: true }) entries: readonly AboutUsEntry[] = [];
  /**
   * Emits the entry itself, whose type and trigger are what goToInfo of SettingsHomeBase needs.
   */
  @Output() readonly opened = new EventEmitter<AboutUsEntry>();
}
