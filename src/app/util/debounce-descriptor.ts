import { DELAYS } from './delays';

/** Runs a method once, with the last arguments, when its calls have paused for `delay` ms. */
export function DebounceDescriptor(delay: number = DELAYS.debounce): MethodDecorator {
  return (target, _name, descriptor: PropertyDescriptor) => {
    const method: (...args: unknown[]) => unknown = descriptor.value;
    const timers = new WeakMap<object, ReturnType<typeof setTimeout>>();

    descriptor.value = function (this: object | undefined, ...args: unknown[]): void {
      const owner = this ?? target;
      clearTimeout(timers.get(owner));
      const run = () => {
        timers.delete(owner);
        method.apply(this, args);
      };
      timers.set(owner, setTimeout(run, delay));
    };
  };
}
