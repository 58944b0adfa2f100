import type { NgZone } from '@angular/core';
import { Observable } from 'rxjs';

/** What an intersection observer reports of an element. No report sets off a redraw. */
export function intersections(
  zone: NgZone,
  element: Element,
  options: IntersectionObserverInit,
): Observable<IntersectionObserverEntry> {
  return new Observable((subscriber) => {
    const report = (entries: IntersectionObserverEntry[]) =>
      entries.forEach((entry) => subscriber.next(entry));
    const observer = zone.runOutsideAngular(() => new IntersectionObserver(report, options));
    observer.observe(element);
    return () => observer.disconnect();
  });
}
