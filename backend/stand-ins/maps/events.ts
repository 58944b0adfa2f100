/** The events of the map service's objects. */

type Listener = (...details: unknown[]) => void;

export interface Subscription {
  remove(): void;
}

export class EventSource {
  readonly #listeners = new Map<string, Set<Listener>>();

  addListener(name: string, listener: Listener): Subscription {
    // Listeners of a name are a set: the same function added twice is called once, and removing
    // either subscription ends both.
    const listeners = this.#listeners.get(name) ?? new Set();
    this.#listeners.set(name, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }

  /** Tells the listeners of an event. */
  emit(name: string, ...details: unknown[]): void {
    // Goes through a copy, so listeners may come and go during the event. One that is removed
    // meanwhile is still called this time.
    for (const listener of [...(this.#listeners.get(name) ?? [])]) listener(...details);
  }

  isHeard(name: string): boolean {
    return !!this.#listeners.get(name)?.size;
  }

  /**
   * Without a name it drops the listeners of all events. An older subscription's `remove` then
   * works on a set no longer in use and leaves later listeners alone.
   */
  forget(name?: string): void {
    if (name) this.#listeners.delete(name);
    else this.#listeners.clear();
  }
}

/** `google.maps.event` */
export const event = {
  addListener: (source: EventSource, name: string, listener: Listener) =>
    source.addListener(name, listener),
  addListenerOnce(source: EventSource, name: string, listener: Listener): Subscription {
    const subscription = source.addListener(name, (...details) => {
      // Removed before the listener runs, so a listener that triggers the same event again is not
      // called twice.
      subscription.remove();
      listener(...details);
    });
    return subscription;
  },
  removeListener: (subscription: Subscription) => subscription.remove(),
  clearInstanceListeners: (source: EventSource) => source.forget(),
  clearListeners: (source: EventSource, name: string) => source.forget(name),
  trigger: (source: EventSource, name: string, ...details: unknown[]) =>
    source.emit(name, ...details),
};
