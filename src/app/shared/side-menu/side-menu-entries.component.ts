import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { expandTrigger } from '../animations/shared-animation-triggers';
import { IconComponent } from '../pictures/icon.component';

/** The entries of a side menu, with their groups to unfold. */
@Component({
  selector: 'app-side-menu-entries',
  imports: [IconComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './side-menu-entries.component.html',
  styleUrl: './side-menu-entries.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenuEntriesComponent {
  @Input() items: readonly NavItem[] = [];
  /** The position of the open group. */
  @Input() expanded = -1;
  /** A child has the position -1. */
  @Output() readonly chosen = new EventEmitter<{ item: NavItem; index: number }>();

  protected readonly expand = expandTrigger;
}
