import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SideMenuComponent } from '../../../shared/side-menu/side-menu.component';

/** The side menu of Rondivo. */
@Component({
  selector: 'app-side-menu',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkSideMenuComponent extends SideMenuComponent {}
