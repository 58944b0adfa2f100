import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { MenuPageBase } from '../menu/page/menu-page-base';
import { CartComponent } from './cart.component';

/** The cart panel as a page, for screens that have no room for it beside the menu. */
@Component({
  selector: 'app-mobile-cart-page',
  imports: [CartComponent, ContainerLayoutComponent, NavBarComponent],
  template: `
    <app-container-layout>
      <app-nav-bar nav back />
      <app-cart center (checkout)="checkoutClicked()" />
    </app-container-layout>
  `,
  styleUrl: './order-sheet.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MobileCartPageComponent extends MenuPageBase {}
