import { inject, Injectable } from '@angular/core';
import { firstValueFrom, from, type Observable, of } from 'rxjs';
import { askForPresentSession } from '../../../core/answers';
import { isRefusal } from '../../../core/backend/post-outcome';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { sameId } from '../../../model/id';
import { CateringService } from '../../menu/catering.service';
import { DeliveryService } from './delivery.service';
import { isSameAddress } from './same-address';

/**
 * Whoever has said as a guest where to deliver, and signs in, takes that address along: the back end
 * knows it only by its id in the member's own book. What names the address waits for that.
 */
@Injectable({ providedIn: 'root' })
export class AddressTakeover {
  private readonly configService = inject(ConfigService);
  private readonly settings = inject(SettingManager);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly cateringService = inject(CateringService);
  private readonly deliveryService = inject(DeliveryService);

  private running?: Promise<boolean>;

  /**
   * Answers at once where nothing has to be taken along. False: the back end refuses the address, and
   * the guest has to say anew where to deliver.
   */
  settled(): Observable<boolean> {
    const { strayed } = this;
    if (!strayed) return of(true);
    this.running ??= this.takeAlong(strayed).finally(() => (this.running = undefined));
    return from(this.running);
  }

  /** The address of the present order, as long as it lies in no book of whoever orders. */
  get strayed(): DeliveryAddress | undefined {
    const { cateringService } = this;
    const { mode } = this.orderContext;
    if (this.memberContext.isGuest() || cateringService.wayOf(mode) !== 'delivery')
      return undefined;
    const choice = mode === 'catering' ? cateringService : this.directoryContext.state;
    const address = choice?.deliveryAddress;
    return address?.savedByGuest ? address : undefined;
  }

  private async takeAlong(address: DeliveryAddress): Promise<boolean> {
    try {
      this.replace(address, (await this.findInBook(address)) ?? (await this.addToBook(address)));
      return true;
    } catch (error) {
      if (isRefusal(error)) return false;
      throw error;
    }
  }

  private async findInBook(address: DeliveryAddress): Promise<DeliveryAddress | undefined> {
    const fields = this.settings.get('form.addressFields', []).map(({ name = '' }) => name);
    const book = await firstValueFrom(
      askForPresentSession(this.configService, () => this.deliveryService.getSavedAddress(false)),
    );
    return (
      book.find(({ id }) => sameId(id, address.id)) ??
      book.find((saved) => isSameAddress(saved, address, fields))
    );
  }

  private addToBook(address: DeliveryAddress): Promise<DeliveryAddress> {
    const { id, lastDelivered, latitude: lat, longitude: lng, ...parts } = address;
    return firstValueFrom(this.deliveryService.saveAddress({ ...parts, lat, lng }));
  }

  /** Only where it still stands: the member may have chosen another one meanwhile. */
  private replace(address: DeliveryAddress, own: DeliveryAddress): void {
    const { state, tempState } = this.directoryContext;
    for (const choice of [state ?? {}, tempState, this.cateringService]) {
      const { deliveryAddress: chosen } = choice;
      if (chosen?.savedByGuest && sameId(chosen.id, address.id)) choice.deliveryAddress = own;
    }
    void this.directoryContext.save();
  }
}
