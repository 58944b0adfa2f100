import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { LanguageSelectComponent } from '../../../shared/page/buttons/language-select.component';
import { languagesOf } from '../../../shared/page/languages';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/**
 * The head of an edition's home page: side menu, brand and inbox. What it holds takes the place of
 * the inbox. Desktop screens have the header of all other pages, which holds the menu's entries.
 */
@Component({
  selector: 'app-home-header',
  imports: [
    IconComponent,
    ImgComponent,
    LanguageSelectComponent,
    LocaleStringPipe,
    NavBarComponent,
    TranslatePipe,
  ],
  templateUrl: './home-header.component.html',
  styleUrl: './home-header.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HomeHeaderComponent {
  protected readonly context = inject(MainContext);
  protected readonly platformService = inject(PlatformService);
  private readonly route = inject(ActivatedRoute);
  private readonly routingService = inject(RoutingService);

  /** A picture in the place of the brand's logo and name. */
  @Input() logo?: string;
  /** A symbol of the sprite in the place of the envelope. */
  @Input() inboxIcon?: string;
  @Input() menuPath = 'appside/menu';

  protected get hasLanguages(): boolean {
    return languagesOf(this.context).length > 1;
  }

  menuClicked(): void {
    const { queryParams } = this.route.snapshot;
    this.routingService.navigateModal(this.menuPath, {}, { queryParams });
  }

  goInbox(): void {
    this.routingService.navigate(`app/inbox/brand/${this.context.brandId ?? ''}`);
  }
}
