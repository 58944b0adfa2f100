import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  numberAttribute,
  Output,
} from '@angular/core';
import { RouterOutlet } from '@angular/router';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { TabBarComponent } from '../../../shared/page/tab-bar/tab-bar.component';
import { RouteAnimationsDirective } from '../route-animations.directive';

/** The screen of every edition's root: its pages, and the tab bar at their foot. */
@Component({
  selector: 'app-tabbed-pages',
  imports: [RouteAnimationsDirective, RouterOutlet, TabBarComponent],
  template: `
    <div class="pages"><router-outlet [appRouteAnimations]="level" /></div>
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
  @Input({ transform: booleanAttribute }) showTabs = true;
  /** How deep the page lies. Without it, pages change without sliding. */
  @Input({ transform: numberAttribute }) level = 1;
  @Input() activeColor = 'var(--tab-bar-active)';
  @Output() readonly tabSelected = new EventEmitter<NavItem>();
}
