import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import type { OrderMode } from '../../../model/order/order-mode';
import { CustomLayoutService } from '../../../platform/navigation/pages/custom-layout.service';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { DELAYS } from '../../../util/delays';
import { OrderPageBase } from '../../base/order-page-base';
import { ModeSelectorComponent } from './mode-selector/mode-selector.component';

/** The top of the menu and favourites pages: the navigation bar, and the mode selector below it. */
@Component({
  selector: 'app-order-toolbar',
  imports: [IconComponent, ModeSelectorComponent, NavBarComponent, TranslatePipe],
  templateUrl: './order-toolbar.component.html',
  styleUrl: './order-toolbar.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderToolbarComponent extends OrderPageBase implements OnInit {
  readonly memberContext = inject(MemberContext);
  readonly customLayoutService = inject(CustomLayoutService);
  private readonly destroyRef = inject(DestroyRef);

  /** Overruled in a food court (never) and in the wallet mini-program (always). */
  @Input() showBack?: boolean;
  /** False while there is no menu to search. */
  @Input() searchSwitch = true;
  @Input() mode?: OrderMode | null;
  /** Answers false to keep the guest on the page. */
  @Input() backCallBack?: () => boolean;

  /** The guest wants to enter or change the table number. */
  @Output() readonly openInputDialog = new EventEmitter<void>();
  @Output() readonly checkout = new EventEmitter<void>();

  showMode = true;
  showCourt = false;
  showUser = false;
  showSearch = false;
  embedded = false;

  protected get hasBack(): boolean {
    return this.embedded || (!!this.showBack && !this.showCourt);
  }

  ngOnInit(): void {
    const isBareWebShop = this.mode === 'web' && !this.navParams.get('brandId');
    this.showMode = !isBareWebShop && this.mode !== 'kiosk';
    this.embedded = this.platformService.isEmbedded();

    this.context
      .listen('settingManagerDataChange')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        // Asked again after each load: at the start the order context may hold the last visit's court.
        this.showCourt = !!(this.orderContext.court || this.route.snapshot.queryParams['courtId']);
        this.showUser = this.canLogin() && !this.platformService.isApp();
        this.showSearch = this.settingManager.get('menu.enableSearch');
      });
  }

  canLogin(): boolean {
    return this.memberContext.canLogin(this.mode);
  }

  @MethodPipe(DELAYS.memoLifetime)
  showLanguage(): boolean {
    const { platformService: platform } = this;
    if ((this.context.store?.languages?.length ?? 0) < 2) return false;

    const rules = this.settingManager.get('showHeaderLanguageButton');
    if (!Array.isArray(rules)) return !platform.isApp() && !platform.isSDK();
    const place = { page: 'menu-page', channel: platform.getChannel(), currentUrl: location.href };
    return this.customLayoutService.filterCustomLayout(rules, place).length > 0;
  }

  cartClicked(): void {
    this.checkout.emit();
  }

  openInputTable(): void {
    this.openInputDialog.emit();
  }
}
