/*
 * Loads the saved addresses, lets the guest pick one, and emits it on confirmation. Without a
 * session a guest login comes first, and the loading follows its success. The chosen id links the
 * steps: confirming looks it up in the loaded list, and deleting takes it off the back end first
 * and then out of the list.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { sameSession } from '../../../core/answers';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { type Id, sameId } from '../../../model/id';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { AddressNamePipe } from '../../../ui/pipes/address-name.pipe';
import { LocatorGuestLoginService } from '../locator-guest-login.service';

/** The guest's saved addresses, of which one is chosen and confirmed. */
@Component({
  selector: 'app-store-delivery',
  imports: [AddressNamePipe, FormsModule, IconComponent, TranslatePipe],
  templateUrl: './store-delivery.component.html',
  styleUrl: './store-delivery.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreDeliveryComponent extends CrmBasePage {
  private readonly guestLoginService = inject(LocatorGuestLoginService);
  private readonly directoryService = inject(DirectoryService);

  @Output() readonly addAddressClicked = new EventEmitter<void>();
  @Output() readonly addressChange = new EventEmitter<DeliveryAddress>();

  addresses: DeliveryAddress[] = [];
  selectedAddressId?: Id;

  override ngOnInit(): void {
    super.ngOnInit();
    // A signed-in member already has a session, so the guest login is skipped.
    if (this.context.isSignedIn()) return this.loadAddresses();
    // Somebody's address book can only be asked for with a session.
    this.superloading(true);
    this.guestLoginService
      .guestLogin()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.loadAddresses(),
        error: (error: unknown) => this.showError(error),
      });
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Covers leaving during the guest login, whose subscription ends without a callback to lower
    // the overlay.
    this.superloading(false);
  }

  protected confirmClicked(): void {
    const address = this.addresses.find(({ id }) => sameId(id, this.selectedAddressId));
    // With nothing chosen, or an id that is no longer in the list, no event goes out.
    if (address) this.addressChange.emit(address);
  }

  protected deleteClicked(): void {
    this.showAlert(
      '',
      'Are you sure delete',
      (answer) => answer === 'confirm' && this.deleteAddress(this.selectedAddressId),
      true,
      false,
      { backdropClass: 'no-bg-opacity' },
    );
  }

  private loadAddresses(): void {
    this.superloading(true);
    this.dataService
      .get<DeliveryAddress[] | null>('/api/v1/store/address.json')
      .pipe(
        sameSession(this.configService),
        finalize(() => this.superloading(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // An address is left out only when enabled is exactly false, so one without the flag
        // stays. A null answer gives an empty list.
        next: (addresses) =>
          (this.addresses = (addresses ?? []).filter(({ enabled }) => enabled !== false)),
        error: (error: unknown) => this.showError(error),
      });
  }

  private deleteAddress(deleted?: Id): void {
    // Nothing is chosen at first and after a deletion, and then no request is made.
    if (!deleted) return;
    this.superloading(true);
    // Not tied to the life of the page, so leaving does not cut the deletion off.
    this.directoryService.deleteAddress(deleted).subscribe({
      next: () => {
        this.superloading(false);
        // The list is trimmed on the spot instead of being loaded again, and only after the back
        // end has agreed.
        this.addresses = this.addresses.filter(({ id }) => !sameId(id, deleted));
        // The id belongs to an address that is gone, and would otherwise be sent again by a second
        // deletion.
        this.selectedAddressId = undefined;
      },
      error: (error: unknown) => this.showError(error),
    });
  }
}
