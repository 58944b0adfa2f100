import type { Queue } from '../../records.ts';
import { delivers } from '../brand/writing.ts';

export function queue(id: number, storeId: number, min: number, max: number, more = {}): Queue {
  const statusUrl = `/queue/status/${id}.json`;
  return { id, storeId, min, max, active: true, current: 0, next: 0, statusUrl, ...more };
}

const calledAt = Date.parse('2025-12-28T11:50+08:00');

/** Two parties wait in the first; the second is suspended. Who waits can order meanwhile. */
export const starStreetQueues = {
  features: ['queuing', 'preorder'],
  modes: [...delivers.modes, 'preorder'],
  queues: [
    queue(51, 5, 1, 2, { current: 9, currentDisplay: 'A9', currentCallDate: calledAt, next: 2 }),
    queue(52, 5, 3, 4, { active: false }),
    queue(53, 5, 5, 99),
  ],
};

/** By day its store is closed. */
export const nightMarketQueues = { features: ['queuing'], queues: [queue(71, 7, 1, 99)] };
