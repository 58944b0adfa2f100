import { inject, Injectable } from '@angular/core';
import { Store } from '../../model/store/store';
import { BaseService } from '../../ui/base.service';
import { DeliveryService } from './delivery/delivery.service';
import { DirectoryNavigation } from './hand-over/directory-navigation';
import { HandOverService } from './hand-over/hand-over.service';
import { StoreChoiceService } from './hand-over/store-choice.service';
import { LeadTimeService } from './time/lead-time.service';
import { PickupTimesService } from './time/pickup-times.service';
import { ScheduleService } from './time/schedule.service';
import { TimeSlotsService } from './time/time-slots.service';

type Operation = (...args: never[]) => unknown;

/** The owner's operation of that name, to be offered by somebody else. */
function lend<Owner extends Record<Name, Operation>, Name extends keyof Owner>(
  owner: Owner,
  name: Name,
): Owner[Name] {
  return owner[name].bind(owner) as Owner[Name];
}

/**
 * One face for all that turns a chosen store, mode, time and address into an order. The work is done
 * by the classes behind it. The menu page injects only those that it needs, to load no hand-over.
 */
@Injectable({ providedIn: 'root' })
export class DirectoryService extends BaseService {
  private readonly choice = inject(StoreChoiceService);
  private readonly handOver = inject(HandOverService);
  private readonly navigation = inject(DirectoryNavigation);
  private readonly slots = inject(TimeSlotsService);
  private readonly pickupTimes = inject(PickupTimesService);
  private readonly schedule = inject(ScheduleService);
  private readonly leadTime = inject(LeadTimeService);
  private readonly delivery = inject(DeliveryService);

  // Choosing a store, and the hand-over to ordering
  readonly selectStore = lend(this.choice, 'selectStore');
  readonly checkAvailabilityOrderItemOnCart = lend(this.choice, 'checkAvailabilityOrderItemOnCart');
  readonly confirmAndNavigateToStartOrder = lend(this.handOver, 'confirmAndNavigateToStartOrder');
  readonly hasCateringCompleted = lend(this.handOver, 'hasCateringCompleted');
  readonly navigateToDirectoryLandingPage = lend(this.navigation, 'navigateToDirectoryLandingPage');
  readonly navigateToAddAddressPage = lend(this.navigation, 'navigateToAddAddressPage');
  readonly navigateToAddressConfirmPage = lend(this.navigation, 'navigateToAddressConfirmPage');

  // Time
  readonly getNewTimeSlot = lend(this.slots, 'getNewTimeSlot');
  readonly getTimeSlots = lend(this.pickupTimes, 'getTimeSlots');
  readonly getValidPeriod = lend(this.pickupTimes, 'getValidPeriod');
  readonly checkPeriodAgainstPrestopFromStart = lend(
    this.pickupTimes,
    'checkPeriodAgainstPrestopFromStart',
  );
  readonly createSlotTimeAsap = lend(this.slots, 'createSlotTimeAsap');
  readonly getSelectedTimeDurationText = lend(this.slots, 'getSelectedTimeDurationText');
  readonly checkTimeAgainstTimeSlot = lend(this.schedule, 'checkTimeAgainstTimeSlot');
  readonly getDelayTime = lend(this.leadTime, 'getDelayTime');
  readonly getCurrentTimeWithDelayTimestamp = lend(
    this.leadTime,
    'getCurrentTimeWithDelayTimestamp',
  );

  // Addresses, and who delivers to them
  readonly getSavedAddress = lend(this.delivery, 'getSavedAddress');
  readonly saveAddress = lend(this.delivery, 'saveAddress');
  readonly editAddress = lend(this.delivery, 'editAddress');
  readonly deleteAddress = lend(this.delivery, 'deleteAddress');
  readonly forgetAddresses = lend(this.delivery, 'forgetAddresses');
  readonly getTempAddress = lend(this.delivery, 'getTempAddress');
  readonly getTempAddressUsingKeyword = lend(this.delivery, 'getTempAddressUsingKeyword');
  readonly getTempAddressUsingLongLat = lend(this.delivery, 'getTempAddressUsingLongLat');
  readonly searchAvailableStore = lend(this.delivery, 'searchAvailableStore');
  readonly callAvailabilityAPI = lend(this.delivery, 'callAvailabilityAPI');
  readonly getCourierTime = lend(this.delivery, 'getCourierTime');
  readonly getCourtMenu = lend(this.delivery, 'getCourtMenu');

  /** For callers that test opening hours without importing the models. */
  getStoreClass(): typeof Store {
    return Store;
  }
}
