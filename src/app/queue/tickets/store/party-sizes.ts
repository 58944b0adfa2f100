import type { QueueRecord } from '../../../model/member/ticket';

export interface PaxOption {
  pax: number;
  /** Its queue takes nobody at the moment. */
  suspended: boolean;
}

/** Every size up to the largest that a queue serves. */
export function partySizes(queues: readonly QueueRecord[]): PaxOption[] {
  const largest = Math.max(0, ...queues.map(({ max }) => max));
  const suspended = queues.filter(({ active }) => !active);
  return Array.from({ length: largest }, (_, index) => {
    const pax = index + 1;
    return { pax, suspended: suspended.some(({ min, max }) => min <= pax && pax <= max) };
  });
}
