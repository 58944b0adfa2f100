import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TicketDetailPageBase, TicketDetailViewComponent } from '../../../queue';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';

/** The ticket of a guest of Rondivo. */
@Component({
  selector: 'app-ticket-detail-page',
  imports: [NavBarComponent, TicketDetailViewComponent, TranslatePipe],
  template: `
    <app-ticket-detail-view ribbon [page]="this">
      <app-nav-bar
        menu
        [title]="'directory.pages.queue-page.title' | translate"
        [back]="canBack()"
      />
    </app-ticket-detail-view>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkTicketDetailPageComponent extends TicketDetailPageBase {}
