import { DestroyRef, inject, Injectable, type ViewContainerRef } from '@angular/core';
import { type PaymentEntry, PaymentHost } from '../../../../payment';
import { wait } from '../../../../util/time/wait';
import { isUnchanged } from './payment-rules';

/** The place in the view where the chosen method's component stands. */
@Injectable()
export class MethodPlace {
  private readonly host = inject(PaymentHost);
  private readonly destroyRef = inject(DestroyRef);

  private place?: ViewContainerRef;
  private entry: PaymentEntry | null = null;

  /** The view hands it in, and may do so after the choice. */
  attachHost(place: ViewContainerRef | undefined): void {
    this.place = place;
    // Not now: the view is being drawn, and other parts of it read the component.
    if (place && this.entry) void wait().then(() => this.show(this.entry));
  }

  /** Follows a new list. An entry that came back as it was keeps what is typed into its form. */
  renew(entry: PaymentEntry | null): void {
    const keeps = !!entry && !!this.host.paymentInstance && isUnchanged(entry, this.entry);
    if (!keeps) this.show(entry);
  }

  /** Makes the entry's component anew; without an entry the place is empty. */
  show(entry: PaymentEntry | null): void {
    if (this.destroyRef.destroyed) return;
    this.entry = entry;
    if (!entry) this.host.unload();
    else if (this.place) this.host.load(entry, this.place);
  }
}
