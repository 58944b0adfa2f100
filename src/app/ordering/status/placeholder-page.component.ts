import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../core/ui/base-page';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../shared/pictures/icon.component';

/** Stands where a page about placed orders is not built yet, and says so. */
@Component({
  selector: 'app-placeholder-page',
  imports: [ContainerLayoutComponent, IconComponent, NavBarComponent, TranslatePipe],
  template: `
    <app-container-layout>
      <app-nav-bar nav back />
      <div center class="empty">
        <div class="plate soft"><app-icon source="mat" name="receipt_long" size="56" /></div>
        <h3>{{ 'byod.pages.placeholder.title' | translate }}</h3>
        <p>{{ 'byod.pages.placeholder.message' | translate }}</p>
        <button type="button" class="button secondary" (click)="routingService.goHome()">
          {{ 'a11y.home' | translate }}
        </button>
      </div>
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlaceholderPageComponent extends BasePage {}
