import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { type Id, sameId } from '../../../model/id';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { AddressNamePipe } from '../../../ui/pipes/address-name.pipe';

/** Saved addresses as cards, each with a way to delete it. The name is the button that chooses. */
@Component({
  selector: 'app-saved-addresses',
  imports: [AddressNamePipe, IconComponent, ThrottleClickDirective, TranslatePipe],
  templateUrl: './saved-addresses.component.html',
  styleUrl: './saved-addresses.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SavedAddressesComponent {
  @Input({ required: true }) addresses: DeliveryAddress[] = [];
  @Input({ required: true }) textOf!: (address: DeliveryAddress) => string;
  /** The address that the order has now. */
  @Input() selectedId?: Id | null;
  /** Whether there are more addresses than a first look takes in. */
  @Input() canFold = false;
  @Input() showsAll = false;

  @Output() readonly chosen = new EventEmitter<DeliveryAddress>();
  @Output() readonly deleted = new EventEmitter<DeliveryAddress>();
  @Output() readonly folded = new EventEmitter<void>();

  protected isSelected({ id }: DeliveryAddress): boolean {
    return sameId(id, this.selectedId);
  }
}
