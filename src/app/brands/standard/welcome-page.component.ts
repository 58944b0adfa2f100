/*
 * Shows the brand's logo and name above a single button, which passes the brand and the default
 * mode to the routing service to begin an order. It stands on its own, without the base class that
 * other pages share, and so dismisses the preloader itself.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import { localized } from '../../core/util/localized';
import { Data } from '../../engine/models/data';
import { RoutingService } from '../../platform/navigation/routing.service';

/** The plainest home page: the brand, and the way to its menu. */
@Component({
  selector: 'app-welcome-page',
  imports: [TranslatePipe],
  template: `
    <main>
      @if (logo) {
        <img [src]="logo" alt="" />
      }
      <h1>{{ name }}</h1>
      <p class="soft">{{ 'app.welcome.invitation' | translate }}</p>
      <button type="button" class="button primary wide" (click)="orderNow()">
        {{ 'app.welcome.order-now' | translate }}
      </button>
    </main>
  `,
  styleUrl: './welcome-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WelcomePageComponent implements OnInit {
  private readonly context = inject(MainContext);
  private readonly routingService = inject(RoutingService);

  protected readonly logo = Data.getImage(this.context.brand, 'logo');

  /**
   * Read anew at each check, so the name follows a change of language, whereas the logo is read
   * once.
   */
  protected get name(): string {
    return localized(this.context.brand, this.context.userLang);
  }

  ngOnInit(): void {
    this.routingService.dismissPreLoader();
  }

  protected orderNow(): void {
    const { brandId, defaultStoreId, defaultStoreMode } = this.context;
    // Only whether a default store exists is passed on, not its id: 5 gives `storeMode` true,
    // undefined gives false.
    this.routingService.orderNowHandle({
      brandId,
      storeMode: !!defaultStoreId,
      mode: defaultStoreMode,
    });
  }
}
