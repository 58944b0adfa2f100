/*
 * Renders the component class that the route carries as `menu` in its data.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type Type } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

/** The drawer, around the menu that its route names. */
@Component({
  selector: 'app-side-menu-page',
  imports: [NgComponentOutlet],
  template: '<ng-container *ngComponentOutlet="menu" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenuPageComponent {
  /**
   * Taken from the snapshot once, at creation, so later changes to the route's data do not swap
   * the menu.
   */
  protected readonly menu: Type<unknown> = inject(ActivatedRoute).snapshot.data['menu'];
}
