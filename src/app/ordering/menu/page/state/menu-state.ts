import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavParams } from '../../../../platform/navigation/nav-params';
import { type MenuAddress, readMenuAddress } from './menu-address';

/** The address of the menu page: as it is now, and as the present load has taken it. */
@Injectable()
export class MenuState {
  readonly navParams = Object.assign(new NavParams(), { route: inject(ActivatedRoute) });

  /** What the present load was asked for. */
  address = this.readAddress();
  /** The next time selection begins anew, as an address has asked that is no longer there. */
  resetsTime = false;

  readAddress(): MenuAddress {
    return readMenuAddress(this.navParams);
  }
}
