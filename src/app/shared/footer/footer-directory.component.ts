/*
 * Holds the groups of links and decides what a tap on one does. ngOnInit() follows the language
 * and fetches the links and agreements once; childrenClick() then sends a tap to the chat, the
 * agreements, the browser's own loading or the router. Addresses are loaded in the language that
 * the subscription stored last.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { runsScript } from '../../core/shell/outside-links';
import { PlatformService } from '../../core/shell/platform.service';
import type { Agreement } from '../../model/member/agreement';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../platform/navigation/menus/navigation-menu.service';
import { TargetService } from '../../platform/navigation/targets/target.service';
import { AgreementService } from '../agreements/agreement.service';
import { ChatService } from '../chat/chat.service';
import { IconComponent } from '../pictures/icon.component';
import { ImgComponent } from '../pictures/img.component';

/** The columns of links above the footer of the web home page. */
@Component({
  selector: 'app-footer-directory',
  imports: [IconComponent, ImgComponent, TranslatePipe],
  templateUrl: './footer-directory.component.html',
  styleUrl: './footer-directory.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FooterDirectoryComponent implements OnInit {
  private readonly targets = inject(TargetService);
  readonly platformService = inject(PlatformService);
  readonly subscribeService = inject(SubscribeService);
  readonly navigationMenuService = inject(NavigationMenuService);
  readonly agreementService = inject(AgreementService);
  readonly chatService = inject(ChatService);
  private readonly destroyRef = inject(DestroyRef);

  /** The language as the corporate site's addresses name it. */
  userLang = 'en';
  /** The groups of links. */
  datas: NavItem[] = [];
  agreements: Agreement[] = [];

  ngOnInit(): void {
    // Chinese is zh in the app but tc in the addresses; no language counts as en.
    this.subscribeService
      .getObservable('language')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((language) => (this.userLang = language === 'zh' ? 'tc' : (language ?? 'en')));
    this.datas = this.navigationMenuService.getFooterDirectoryItems('web');
    this.agreements = this.agreementService.agreementSorting('home', 'all');
  }

  /**
   * On a desktop each group has its own column, so five give repeat(5, 1fr); elsewhere there are
   * two columns, however many groups there are.
   */
  computeGridColumns(groups: number): string {
    return `repeat(${this.platformService.isDesktop() ? groups : 2}, 1fr)`;
  }

  /**
   * The order of the tests matters: a chat item's link is ignored, and a link with 'agreement' in
   * it shows the agreements instead of being loaded.
   */
  childrenClick({ route, link, back, state }: NavItem): void {
    if (route === '#chatbot') {
      void this.chatService.open();
    } else if (link?.includes('agreement')) {
      this.agreementService.showAgreement(this.agreements, 'home');
    } else {
      // With tc, /en/about becomes /tc/about. Only the first /en/ is swapped, and the encoding
      // keeps the language within one path segment.
      if (link) this.load(link.replace('/en/', `/${encodeURIComponent(this.userLang)}/`));
      if (route) this.targets.navigateByUrl(route, location.href, { back, state });
    }
  }

  /** A link without words goes by the name of its icon or picture, such as "youtube". */
  protected pictureName({ icon, image }: NavItem): string | undefined {
    // The pattern needs its g flag to cut both the folders and the ending: img/youtube.svg gives
    // youtube.
    return icon?.name ?? image?.replace(/^.*\/|\.\w+$/g, '');
  }

  private load(link: string): void {
    // An address that would run script is dropped silently.
    if (!runsScript(link)) location.assign(link);
  }
}
