import { Injectable, Pipe, type PipeTransform } from '@angular/core';

interface OrderStatuses {
  status?: string;
  subs?: readonly OrderStatuses[] | null;
}

/** A food-court order is as far as its slowest store. Not pure: statuses change in place. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'combineOrderStatus', pure: false })
export class CombineOrderStatusPipe implements PipeTransform {
  /** From the least to the most advanced. */
  readonly statusList = [
    'pending',
    'paying',
    'paid',
    'scheduled',
    'sending',
    'received',
    'ready',
    'completed',
  ];

  transform(order: OrderStatuses | null | undefined): string {
    return this.getLowestStatus(order?.subs ?? []) ?? order?.status ?? '';
  }

  /** The rank of a status; -1 for one off the ladder, such as "failed". */
  getStatusLevel(status: string | undefined): number {
    return this.statusList.indexOf(status ?? '');
  }

  /** The least advanced of the statuses that are on the ladder. */
  getLowestStatus(subs: readonly OrderStatuses[]): string | undefined {
    const levels = subs.map(({ status }) => this.getStatusLevel(status));
    return this.statusList.find((_, level) => levels.includes(level));
  }
}
