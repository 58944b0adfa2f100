import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MembershipHubComponent } from '../../shared/member/hub/membership-hub.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { globalContext } from '../../util/tessaly';
import { ChatBotModule } from './chat-bot.module';
import { faqList_en } from './faq';

/** The questions that guests ask most, one open at a time. Both help pages show it. */
@Component({
  selector: 'app-help-view',
  imports: [
    ChatBotModule,
    ContainerLayoutComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    MembershipHubComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  templateUrl: './help-view.component.html',
  styleUrl: './help-view.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HelpViewComponent extends BasePage {
  /** Stands before a question's number. */
  @Input({ required: true }) sign: 'Q' | '#' = 'Q';
  /** The brand's picture of that name. */
  @Input({ required: true }) logo = 'logo';
  /** Whether the page is one of the account's, with the hub and without the user button. */
  @Input({ transform: booleanAttribute }) isAccountPage = false;

  protected readonly faqList_en = faqList_en;
  protected readonly isDisableChatbot = !!globalContext().config?.data?.isDisableChatbot;
  /** The position of the open question. */
  protected open?: number;

  protected toggle(position: number): void {
    this.open = position === this.open ? undefined : position;
  }
}
