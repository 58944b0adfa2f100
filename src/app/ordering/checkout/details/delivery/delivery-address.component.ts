/*
 * Gives the checkout's delivery section its place, its form fields and their limits. The form and
 * its state live in AddressCompletion, which is asked on init whether the form must open. The
 * address comes from DirectoryContext, which holds a confirmed one in state and one being edited
 * in tempState. The name and the written address are picked from these two by separate rules.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { formatOrderDeliveryAddress } from '../../../../model/rules/address-text';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { addressName } from '../../../../ui/pipes/address-name.pipe';
import { textOf } from '../../../../util/localized';
import { CheckoutState } from '../../page/checkout-state';
import { AddressCompletion } from '../address-completion';
import { Fulfilment } from '../fulfilment';
import { DELIVER_TO, type Place } from '../places';
import { DetailRowComponent } from '../rows/detail-row.component';
import { PlaceRowComponent } from '../rows/place-row.component';
import { TimeRowComponent } from '../rows/time-row.component';
import { DETAIL_LENGTHS, isRequired } from './address-details';

/**
 * The names equal the control names of missingFieldsForm and the keys of DETAIL_LENGTHS. With "as
 * const" they stay literal types, so they can index both; a new field has to be added in all three
 * places.
 */
const FIELDS = [
  { name: 'block', label: 'byod.pages.checkout-page.block' },
  { name: 'unit', label: 'byod.pages.checkout-page.unit' },
  { name: 'floor', label: 'byod.pages.checkout-page.floor' },
] as const;

/** Where a delivery goes and when it arrives, with the form that completes the address. */
@Component({
  selector: 'app-checkout-delivery-address',
  imports: [
    DetailRowComponent,
    IconComponent,
    PlaceRowComponent,
    ReactiveFormsModule,
    TimeRowComponent,
    TranslatePipe,
  ],
  templateUrl: './delivery-address.component.html',
  styleUrl: './delivery-address.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryAddressComponent implements OnInit {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  protected readonly orderContext = inject(OrderContext);
  protected readonly directoryContext = inject(DirectoryContext);
  protected readonly state = inject(CheckoutState);
  protected readonly fulfilment = inject(Fulfilment);
  protected readonly completion = inject(AddressCompletion);

  protected readonly fields = FIELDS;
  protected readonly lengths = DETAIL_LENGTHS;
  protected readonly isRequired = isRequired;
  /**
   * Only a real true turns the flow on; an unset setting or another truthy value leaves it off.
   */
  protected readonly hasPinFlow = inject(SettingManager).get('isAddressDragDropPinFlow') === true;

  /**
   * Built anew on each read, so it follows changes in the contexts. The title stays a translation
   * key, since the place row translates it, while the name and address are finished text.
   */
  protected get place(): Place {
    const address = formatOrderDeliveryAddress(
      this.getCheckoutDeliveryAddress(),
      this.context.userLang ?? '',
      (part) => this.t.instant(`directory.pages.delivery-address-confirm-page.${part}`),
    );
    return {
      title: DELIVER_TO,
      name: addressName(this.t, this.firstOf('name', 'street').trim()),
      address,
      phone: this.orderContext.store?.location?.phone,
      changeable: true,
    };
  }

  /** Every price may open the form. Opened before the first, it pushes nothing aside when that comes. */
  ngOnInit(): void {
    // Harmless to repeat: for an address that is already known, a saved or half-typed form is left
    // as it is.
    this.completion.initMissingFieldsForm();
  }

  /** The first of these texts that the confirmed address has, else the one being edited. */
  protected firstOf(...fields: string[]): string {
    // All fields of the confirmed address come before any of the edited one. With 'name' and
    // 'street', a confirmed street therefore wins over an edited name.
    const { state, tempState } = this.directoryContext;
    const texts = [state?.deliveryAddress, tempState.deliveryAddress].flatMap((address) =>
      fields.map((field) => textOf(address, field)),
    );
    return texts.find(Boolean) ?? '';
  }

  /**
   * A confirmed address counts only once it has its full text. Without that the edited one is
   * taken, and the confirmed one returns as the last resort when nothing is being edited.
   */
  private getCheckoutDeliveryAddress(): DeliveryAddress | null | undefined {
    const { state, tempState } = this.directoryContext;
    const confirmed = state?.deliveryAddress;
    return confirmed?.full ? confirmed : (tempState.deliveryAddress ?? confirmed);
  }
}
