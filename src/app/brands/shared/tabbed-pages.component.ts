/*
 * Lays the routed page above a tab bar and keeps no navigation state of its own: tabs and colour
 * come from the host, and a press goes back to it through an event.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
} from '@angular/core';
import { RouterOutlet } from '@angular/router';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { TabBarComponent } from '../../shared/page/tab-bar/tab-bar.component';

/** The screen of every edition's root: its pages, and the tab bar at their foot. */
@Component({
  selector: 'app-tabbed-pages',
  imports: [RouterOutlet, TabBarComponent],
  template: `
    <div class="pages"><router-outlet /></div>
    @if (showTabs) {
      <app-tab-bar
        enableClickAnimation
        [tabs]="tabs"
        [activeColor]="activeColor"
        (tabSelected)="tabSelected.emit($event)"
      />
    }
  `,
  styleUrl: './tabbed-pages.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TabbedPagesComponent {
  @Input() tabs: readonly NavItem[] = [];
  /**
   * A bare attribute counts as true and the text "false" as false. When false, the bar leaves the
   * document instead of being hidden.
   */
  @Input({ transform: booleanAttribute }) showTabs = true;
  @Input() activeColor = 'var(--tab-bar-active)';
  @Output() readonly tabSelected = new EventEmitter<NavItem>();
}
