import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { scheduledTime } from '../../../core/context/directory/directory-state';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { EstimatedTimeService } from '../../../engine/directory/estimated-time.service';
import { OrderManager } from '../../../engine/order/order-manager';
import type { OrderMode } from '../../../model/order/order-mode';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { cloneDeep } from '../../../util/clone-deep';
import { fromStoreClock } from '../../../util/time/time-zone';
import type { OwnOrder } from '../../framework/base/payment-scope';

/** A channel of the aggregator or, with a `token`, one of the member's saved cards. */
export interface AggregatorMethod {
  paymentChannel?: string;
  token?: string;
  isDefault?: boolean;
  [member: string]: unknown;
}

export interface AggregatorMethods {
  paymentMethods?: AggregatorMethod[];
}

/** The aggregator is one configuration of the brand. The back end names its channels for each order. */
@Injectable({ providedIn: 'root' })
export class BizForestService {
  private readonly dataService = inject(DataService);
  private readonly configService = inject(ConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderManager = inject(OrderManager);
  private readonly getEstimatedtimeService = inject(EstimatedTimeService);

  /** One configuration for each channel that can pay the cart, or the page's `own` order. */
  async getPaymentConfig(
    charge: PaymentConfig,
    mode: OrderMode | null | undefined,
    directory: DirectoryContext,
    voucherProductCodes?: string | string[] | null,
    own?: OwnOrder,
  ): Promise<PaymentConfig[]> {
    const { order, store } = own ?? this.orderManager;
    const record = {
      ...order,
      sourceUrl: order?.sourceUrl && this.configService.removeErrorParam(order.sourceUrl),
      // A fee or a top-up is neither delivered nor picked up.
      ...(!own && mode === 'delivery' && this.takeDelivery(directory)),
      ...(!own && this.orderTime(directory)),
    };
    const session = this.configService.getSessionId();
    const query = { storeId: store?.id, session, voucherProductCodes };

    this.dialogService.superloading(true);
    try {
      const answer = await firstValueFrom(
        this.dataService.postWithBody<ApiAnswer<AggregatorMethods> | null>(
          '/api/v1/pay/config.json',
          { charge, orders: [record] },
          query,
        ),
      );
      return this.reconstructConfigData(answer?.data, charge);
    } catch (error) {
      console.warn('[Payment Config Load Error]', error);
      throw error;
    } finally {
      this.dialogService.superloading(false);
    }
  }

  isASAP(directory = this.directoryContext): boolean {
    return !!directory.state?.asap;
  }

  /** Lays each method over a copy of the aggregator's configuration. Their `sub` tells them apart. */
  reconstructConfigData(
    data: AggregatorMethods | null | undefined,
    config: PaymentConfig,
  ): PaymentConfig[] {
    return (data?.paymentMethods ?? []).map((method, position) => ({
      ...cloneDeep(config),
      ...method,
      sub: method.paymentChannel?.toLowerCase(),
      useConfigTranslation: true,
      ...(!!method.token && { sub: `token${position}`, paymentChannel: 'MPGS' }),
    }));
  }

  /** Moves the last element that the test picks to the front, in place. */
  resortObjArr<List extends unknown[] | null | undefined>(
    list: List,
    picks: (element: NonNullable<List>[number]) => unknown,
  ): List {
    const position = list?.findLastIndex(picks) ?? -1;
    if (position > 0) list?.unshift(...list.splice(position, 1));
    return list;
  }

  /** The courier goes only with the first request after a search for a store that delivers. */
  private takeDelivery(directory: DirectoryContext): object {
    const address = directory.state?.deliveryAddress;
    const courierId = this.directoryContext.courierId ?? undefined;
    this.directoryContext.courierId = null;
    return { address, addressId: address?.id, courierId };
  }

  private orderTime(directory: DirectoryContext): object {
    const { mode } = this.orderManager;
    const asap = this.isASAP(directory);
    if (mode === directory.DELIVERY) return asap ? {} : { schedule: this.chosenTime(directory) };
    if (mode !== directory.TAKEAWAY && mode !== directory.DINE_IN) return {};
    const { realScheduleTime } = this.getEstimatedtimeService;
    return { pickupTime: asap ? realScheduleTime : this.chosenTime(directory) };
  }

  /** A time that the guest has picked is on the store's clock. */
  private chosenTime(directory: DirectoryContext): number {
    const { timezone } = this.orderManager.store ?? {};
    const picked = scheduledTime(directory.state);
    return picked ? fromStoreClock(timezone, picked) : directory.getUnixTime();
  }
}
