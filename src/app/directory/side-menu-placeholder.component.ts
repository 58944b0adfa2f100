import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutingService } from '../platform/navigation/routing.service';
import { SubBarComponent } from '../shared/page/sub-bar/sub-bar.component';

/** Holds the side menu's place: a drawer without entries, which can be closed. */
@Component({
  selector: 'app-side-menu-placeholder',
  imports: [SubBarComponent, TranslatePipe],
  template: `
    <div class="drawer"><app-sub-bar [title]="'a11y.menu' | translate" [back]="false" /></div>
    <div class="beside" aria-hidden="true" (click)="routingService.navigateCloseModal()"></div>
  `,
  styleUrl: './side-menu-placeholder.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenuPlaceholderComponent {
  protected readonly routingService = inject(RoutingService);
}
