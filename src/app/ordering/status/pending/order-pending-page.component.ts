import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, finalize, take } from 'rxjs';
import { FirestoreService } from '../../../core/backend/live/firestore.service';
import { OrderContext } from '../../../core/context/order/order-context';
import {
  type KeptPayment,
  OrderPages,
  type PaymentCodeParams,
  type PostedOrderResponse,
} from '../../../payment';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { OrderPaynowQrcodeComponent } from './order-paynow-qrcode.component';
import { OrderQrcodeComponent } from './order-qrcode.component';
import { PaymeOrderQrcodeComponent } from './payme/payme-order-qrcode.component';
import { XenditDetailComponent } from './xendit-detail.component';

type Shown = PaymentCodeParams & KeptPayment & { isXenditDetail?: boolean };

/** Shows what the guest needs to pay a posted order elsewhere, and goes on once it is paid. */
@Component({
  selector: 'app-order-pending-page',
  imports: [
    ContainerLayoutComponent,
    LocaleStringPipe,
    NavBarComponent,
    OrderPaynowQrcodeComponent,
    OrderQrcodeComponent,
    PaymeOrderQrcodeComponent,
    TranslatePipe,
    XenditDetailComponent,
  ],
  templateUrl: './order-pending-page.component.html',
  styleUrl: '../../../shared/styles/foot-bar.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderPendingPageComponent extends BasePage implements OnInit {
  protected readonly orderContext = inject(OrderContext);
  private readonly firestoreService = inject(FirestoreService);
  private readonly orderPages = inject(OrderPages);

  /** Never from the address. Its query comes along from any link, which could choose who is paid. */
  protected readonly shown = (this.routerLoc.getState() ?? {}) as Shown;
  /** Read now: the paying page has cleared it already, which takes effect in the next turn. */
  private readonly handedOver = this.orderContext.responsePostedOrderJson;
  protected readonly postOrderJson = this.handedOver ?? this.shown.answer;
  /** Of the time to pay, in seconds. A reload does not begin it anew. */
  protected readonly secondsGone = Math.floor(
    (Date.now() - (this.shown.since ?? Date.now())) / 1_000,
  );

  constructor() {
    super();
    if (this.postOrderJson?.data) this.listenRealtime(this.postOrderJson);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.orderContext.clearResponsePostedOrderJson();
    this.orderContext.clearCheckoutPageHandleParams();
  }

  private listenRealtime(answer: PostedOrderResponse): void {
    const order = answer.data;
    if (order.ended || order.status === 'completed' || !order.statusUrl) return;
    const listener = this.firestoreService.listenOrder(order);
    listener?.$onContentUpdate
      .pipe(
        filter(({ paid }) => !!paid),
        take(1),
        takeUntilDestroyed(),
        finalize(listener.unsub),
      )
      .subscribe((paidOrder) => {
        // Who came forward to this page may have changed the cart. By the `uuid`, the next page can tell.
        const endsCart = this.handedOver ? undefined : this.shown.endsCart && !order.uuid;
        this.orderPages.finish(answer, paidOrder, endsCart);
      });
  }
}
