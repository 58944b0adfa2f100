/** Whether the value has members of its own: a record, a list or an instance, but not null. */
export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
