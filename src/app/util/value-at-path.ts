/** The value at a dotted path such as "menu.inputSeats"; absent when any step is missing. */
export function valueAtPath(record: unknown, path: string): unknown {
  return path
    .split('.')
    .reduce(
      (value, name) => (value == null ? undefined : Reflect.get(Object(value), name)),
      record,
    );
}
