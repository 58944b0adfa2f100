/*
 * Reads a saved pre-order from the app's storage and offers to open it, showing nothing unless the
 * record names a store. It reads on init and again when the native listener reports the home page,
 * for which it registers itself on creation and unregisters on destruction. Closing the banner
 * hides it for the life of the instance and removes the record.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { SavedPreOrder } from '../../../core/context/order/pre-order-context';
import {
  type AppLinkListener,
  NativeAppListenerService,
} from '../../../platform/container/native/native-app-listener.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { BaseComponent } from '../../../ui/base.component';

/** Leads to the order that the guest has prepared for a later visit. */
@Component({
  selector: 'app-pre-order-banner',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (showPreorder && preOrder?.storeId) {
      <app-icon name="shopping_bag" source="mat" size="24" />
      <div class="grow">
        <h2>{{ 'app.home-page.pre-order' | translate }}</h2>
        <button type="button" class="whole" (click)="navigateToSavedOrder()">
          {{ 'app.home-page.view-pre-order' | translate }}
          <app-icon name="arrow_forward" source="mat" size="18" />
        </button>
      </div>
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'a11y.close' | translate"
        (click)="closePreorder()"
      >
        <app-icon name="close" source="mat" size="20" />
      </button>
    }
  `,
  styleUrl: './pre-order-banner.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PreOrderBannerComponent extends BaseComponent implements OnInit, AppLinkListener {
  /** One that the back end holds, or that is for a food court, names no store to open it at. */
  preOrder: SavedPreOrder | null = null;
  showPreorder = true;
  /**
   * Set during a read, so that a second call meanwhile starts none of its own.
   */
  private isReading = false;

  constructor() {
    super();
    const listeners = inject(NativeAppListenerService);
    const listenerId = listeners.setAppLinkListener(this);
    inject(DestroyRef).onDestroy(() => listeners.unsubscribe(listenerId));
  }

  private get key(): string {
    return this.communicateAppSdkService.getPreOrderKey(this.context.brandId ?? '');
  }

  ngOnInit(): void {
    void this.getPreorder();
  }

  /** It may have been saved, or placed, while the page was away. */
  onAppHomePage(): void {
    void this.getPreorder();
  }

  navigateToSavedOrder(): void {
    const { routingService } = this;
    const { brandId = '' } = this.context;
    const storeId = this.preOrder?.storeId ?? '';
    const path = `/order/store/${storeId}/order-saved`;
    // The domain goes in front for the SDK browser only; the router below gets the bare path.
    // Without a domain, store 5 of brand 1 gives /order/store/5/order-saved?brandId=1.
    const url = `${routingService.getByodDomain() ?? ''}${path}?brandId=${brandId}`;
    const member = { preorderStoreId: storeId };
    // A true result is taken to mean that the SDK browser has opened the order, so the router must
    // not navigate as well.
    if (routingService.canOpenSdkBrowser({ url, member })) return;
    routingService.navigate(path, { queryParams: { back: true, brandId } });
  }

  closePreorder(): void {
    // Hidden before the removal, so the banner does not wait for the storage. The flag also stops
    // getPreorder from reading again, even if another order is saved later.
    this.showPreorder = false;
    void this.communicateAppSdkService.removeObject(this.key);
  }

  private async getPreorder(): Promise<void> {
    if (this.isReading || !this.showPreorder) return;
    this.isReading = true;
    try {
      this.preOrder = await this.communicateAppSdkService.getStorage<SavedPreOrder>(this.key);
    } catch {
      // A record that cannot be read counts as none, and the banner stays away.
      this.preOrder = null;
    }
    // Reached after a failure too, since the catch ends it; otherwise one bad read would block
    // those that follow.
    this.isReading = false;
  }
}
