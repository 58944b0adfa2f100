import { Injectable } from '@angular/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { onSignOut } from '../../../core/context/member/sign-outs';
import { CrmBaseService } from '../../../ui/crm-base.service';

/** The address that the member has picked for the next delivery. It is not saved. */
@Injectable({ providedIn: 'root' })
export class CrmAddressService extends CrmBaseService {
  private address?: DeliveryAddress | null;

  constructor() {
    super();
    onSignOut(() => (this.address = null));
  }

  setSelectAdress(address: DeliveryAddress | null): void {
    this.address = address;
  }

  getSelectAddress(): DeliveryAddress | null | undefined {
    return this.address;
  }
}
