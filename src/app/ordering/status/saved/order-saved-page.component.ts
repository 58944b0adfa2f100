/*
 * Shows the pre-order held in the shared `PreOrderContext` and leads on from there: by a typed
 * table code, by a scan, or by a code for the staff. Settings and the store's id are read once, at
 * construction. In the phone app, `ngOnInit` also brings a stored pre-order back into that
 * context, so the template can draw before the data is there. Scans take one of two paths, through
 * the camera service in an app and through a dialog in a browser.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, skipWhile } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { PreOrderContext, type SavedPreOrder } from '../../../core/context/order/pre-order-context';
import type { SaveData } from '../../../core/context/saving/record-writer';
import { sameId } from '../../../model/id';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { CameraService } from '../../../platform/device/camera/camera.service';
import { TableLinkService } from '../../../platform/navigation/targets/table/table-link.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { layoutOf } from '../layout';
import { SavedLineComponent } from './saved-line.component';

const SCANNER = 'directory/qr-code-scanner';

/** Confirms a pre-order, and offers the ways to bring it to a table. */
@Component({
  selector: 'app-order-saved-page',
  imports: [
    ContainerLayoutComponent,
    DatePipe,
    IconComponent,
    NavBarComponent,
    SavedLineComponent,
    TranslatePipe,
  ],
  templateUrl: './order-saved-page.component.html',
  styleUrls: ['../../../shared/styles/foot-bar.scss', './order-saved-page.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderSavedPageComponent extends BasePage implements OnInit {
  protected readonly orderContext = inject(OrderContext);
  protected readonly preOrderContext = inject(PreOrderContext);
  private readonly cameraService = inject(CameraService);
  private readonly tableLinks = inject(TableLinkService);

  /**
   * Either name may stand in the address, and `storeId` wins. The value goes to the table code
   * dialog and decides whether a stored pre-order belongs here.
   */
  private readonly storeId = this.navParams.get('storeId') ?? this.navParams.get('store');
  private readonly preOrderSameAsPrekiosk = this.settingManager.get('preOrderSameAsPrekiosk');
  protected readonly hideInputTableButton = this.settingManager.get('hideInputTableButton');
  /**
   * One of the two settings is enough; a false `menu.qrcodeScan` does not overrule a true
   * `qrcodeScan`.
   */
  protected readonly enableQrCodeScan =
    this.settingManager.get('menu.qrcodeScan') || this.settingManager.get('qrcodeScan');
  protected readonly customLayout = layoutOf(
    this.settingManager.get('customLayout.order_save_page'),
    'preorder',
  );

  constructor() {
    super();
    // Called from the constructor because `takeUntilDestroyed()` inside it needs the injection
    // context.
    if (this.preOrderSameAsPrekiosk) this.coverWhileFetching();
  }

  /** The picture that the staff scan, where the store has been given the pre-order. */
  protected get staffCode(): string | undefined {
    // Read anew on each check, so the picture appears once the order has arrived; until then the
    // result is undefined.
    const order = this.preOrderContext.order as PlacedOrder | null;
    return this.preOrderSameAsPrekiosk ? order?.qrcodeUrl : undefined;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.platformService.isSDK()) void this.getPreorder();
  }

  protected backToHome(): void {
    if (!this.platformService.isSDK()) return this.routingService.goHome(location.href);
    setTimeout(() => void this.routingService.finish({ toHomePage: 'true' }));
  }

  protected inputTableCodeClicked(): void {
    this.dialogService.openAux('order/dialog/input-table-code', { storeId: this.storeId });
  }

  protected scanQrClicked(): void {
    const { platformService, tableLinks } = this;
    if (platformService.isSDK() || platformService.isNative()) {
      // The handler is set before the scanner opens, so that no scan arrives without one. An empty
      // text is ignored.
      this.cameraService.sourceHandler = (text) => text && tableLinks.processQRContent(text);
      this.routingService.navigate(SCANNER, { queryParams: { back: true } });
    } else {
      this.dialogService.openAux<{ result?: unknown }>(SCANNER, {}, {}, ({ result }) => {
        // A web address leaves this page for good. Another result, such as 'ABC', is reported as
        // invalid, and a dialog closed without a result does nothing.
        if (typeof result === 'string' && result.startsWith('http')) location.assign(result);
        else if (result) tableLinks.tellInvalid();
      });
    }
  }

  /** After a reload the device knows only the pre-order's `uuid`. */
  private coverWhileFetching(): void {
    // Leading false values are skipped, so the cover is left alone until a fetch begins: false,
    // true, false becomes true, false. `finalize` lifts the cover if the page is left in the
    // middle of a fetch.
    this.preOrderContext.isFetching
      .pipe(
        skipWhile((isFetching) => !isFetching),
        takeUntilDestroyed(),
        finalize(() => this.dialogService.superloading(false)),
      )
      .subscribe((isFetching) => this.dialogService.superloading(isFetching));
  }

  /** The brand's app keeps the pre-order while its ordering browser is closed. */
  private async getPreorder(): Promise<void> {
    const hostApp = this.communicateAppSdkService;
    // Records are kept by brand, not by store, so the one found may come from another store of the
    // brand. With a record of store 7 on the page of store 5, it is removed from storage and not
    // restored.
    const key = hostApp.getPreOrderKey(this.context.brandId ?? '');
    const record = await hostApp.getStorage<SaveData<SavedPreOrder>>(key);
    if (!record) return;
    // One that holds only a `uuid` names no store.
    if (record.storeId && !sameId(record.storeId, this.storeId)) await hostApp.removeObject(key);
    else await this.preOrderContext.restoreSavedData(record);
  }
}
