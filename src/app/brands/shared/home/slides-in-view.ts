import { BreakpointObserver } from '@angular/cdk/layout';
import { inject } from '@angular/core';
import { map, type Observable } from 'rxjs';

/** How many slides show at a time: the last row whose width the window has. */
export function slidesInView(rows: readonly [width: number, slides: number][]): Observable<number> {
  const queries = rows.map(([width]) => `(min-width: ${width}px)`);
  return inject(BreakpointObserver)
    .observe(queries)
    .pipe(
      map(({ breakpoints }) => rows.findLast((_, index) => breakpoints[queries[index]])?.[1] ?? 1),
    );
}
