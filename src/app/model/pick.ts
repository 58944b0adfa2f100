/** A plain record of the named members, in that order. */
export function pick<T, K extends keyof T>(source: T, names: readonly K[]): Pick<T, K> {
  const picked = {} as Pick<T, K>;
  for (const name of names) picked[name] = source[name];
  return picked;
}

/** Like `pick`, without the members that are absent, empty, 0 or false. */
export function pickSet<T, K extends keyof T>(source: T, names: readonly K[]): Partial<Pick<T, K>> {
  return pick(
    source,
    names.filter((name) => source[name]),
  );
}
