import type { Id } from '../../model/id';

/**
 * A path of the back end with ids in it: apiPath`/api/v1/store/store/${id}.json`. Many ids come from
 * the page's address, so each stays one segment, whatever it holds.
 */
export function apiPath(parts: TemplateStringsArray, ...ids: (Id | null | undefined)[]): string {
  return String.raw({ raw: parts }, ...ids.map((id) => encodeURIComponent(id ?? '')));
}

const DOT_SEGMENT = /[/\\](\.|%2e){1,2}([/\\?#]|$)/i;

/** Whether a path leads elsewhere than it reads: browsers resolve "..", also as "%2e%2e". */
export function hasDotSegment(path: string): boolean {
  return DOT_SEGMENT.test(path.split(/[?#]/, 1)[0]);
}
