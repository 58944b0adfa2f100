import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutingService } from '../../platform/navigation/routing.service';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { IconComponent } from '../../shared/pictures/icon.component';
import { customerServiceMail } from '../customer-service-mail';

/** Opens a mail to the customer service. The chat widget is another thing. */
@Component({
  selector: 'app-chat-bot',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" (click)="chat()">
      <app-icon name="rdvohk-help-robot2" size="30" />
      <span>{{ 'crm.membership.help-page.mail-btn' | translate }}</span>
    </button>
  `,
  styleUrl: './chat-bot.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChatBotComponent extends CrmBasePage {
  readonly CoreRoutingService = inject(RoutingService);

  chat(): void {
    // A host app hands the link to the phone's mail program itself.
    if (this.platformService.isSDK()) {
      this.CoreRoutingService.openExternalUrl(customerServiceMail());
    } else {
      location.assign(customerServiceMail());
    }
  }
}
