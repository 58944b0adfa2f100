/** The key of the greeting for that hour of the day. */
export function greetingAt(hour: number): string {
  if (hour < 12) return 'crm.membership.membership-hub-page.greetings-morning';
  if (hour < 18) return 'crm.membership.membership-hub-page.greetings-afternoon';
  return 'crm.membership.membership-hub-page.greetings-evening';
}
