/** Leaves the last four digits: enough for their owner to know them, too few for anybody else. */
export function maskPhoneNumber(phone?: string | null): string {
  return phone ? phone.slice(-4).padStart(phone.length, 'x') : '';
}
