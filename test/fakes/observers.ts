/** Stands in for the browser's observers, which jsdom lacks. Gives the way to move an element. */
export function fakeObservers(): (element: Element, visibleShare: number) => void {
  type Report = (entries: Partial<IntersectionObserverEntry>[]) => void;
  const observers = new Set<FakeObserver>();

  class FakeObserver {
    readonly targets = new Set<Element>();
    readonly observe = (target: Element) => this.targets.add(target);
    readonly unobserve = (target: Element) => this.targets.delete(target);
    /**
     * Leaving the set is what stops the reports; `targets` is not emptied.
     */
    readonly disconnect = () => observers.delete(this);

    constructor(readonly report: Report) {
      observers.add(this);
    }
  }
  vi.stubGlobal('IntersectionObserver', FakeObserver);
  // One class serves both, so a resize callback gets the same entry, with its intersection fields,
  // whenever the element is moved.
  vi.stubGlobal('ResizeObserver', FakeObserver);

  return (target, intersectionRatio) => {
    const boundingClientRect = target.getBoundingClientRect();
    // A share of 0 reports the element as out of view, 0.25 as intersecting.
    const entry = {
      target,
      boundingClientRect,
      intersectionRatio,
      isIntersecting: intersectionRatio > 0,
    };
    // Callbacks run before the call returns; observing alone reports nothing.
    for (const { targets, report } of observers) {
      if (targets.has(target)) report([entry]);
    }
  };
}
