import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TakeawayComponent } from '../../../directory';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** The stores of Rondivo at which one can queue: a tab, or a dialog. A tap leads to the store's queue. */
@Component({
  selector: 'app-queue-page',
  imports: [ContainerLayoutComponent, NavBarComponent, TakeawayComponent, TranslatePipe],
  template: `
    <app-container-layout>
      <app-nav-bar nav back [title]="'directory.pages.queue-page.title' | translate" />
      <app-takeaway center class="page-body" mode="queue" />
    </app-container-layout>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkQueuePageComponent {}
