import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { StatusDisplayPipe } from '../../../ui/pipes/order/status-display.pipe';

/** What the brand calls the statuses of an order, in the user's language. */
@Injectable({ providedIn: 'root' })
export class StatusNames {
  private readonly context = inject(MainContext);
  private readonly statusDisplay = new StatusDisplayPipe();

  of(status: string | undefined, { type }: { type?: string }): string | undefined {
    return this.statusDisplay.transform(status, type, this.context.userLang, this.context);
  }
}
