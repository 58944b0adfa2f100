/**
 * Copies a record from outside onto a service. A member that carries the name of one of the
 * service's operations is left out, or the next call of that operation would fail.
 */
export function copyMembers(target: object, source: object, except: readonly string[] = []): void {
  for (const [name, value] of Object.entries(source)) {
    const reserved = name === '__proto__' || typeof Reflect.get(target, name) === 'function';
    if (!reserved && !except.includes(name)) Reflect.set(target, name, value);
  }
}
