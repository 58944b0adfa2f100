import type { LiveApp } from './live-documents';

export const DEFAULT_APP_NAME = '[DEFAULT]';

export interface DocumentReference {
  collection: string;
  id: string;
}

/** The segment after the first one that equals the name. */
export function findParam(segments: readonly string[], name: string): string | null {
  const place = segments.indexOf(name);
  return place < 0 ? null : (segments[place + 1] ?? null);
}

/** The project of an address such as ".../projects/P/databases/(default)/documents/Order/7". */
export function appOfAddress(address: string): LiveApp {
  const { pathname, searchParams } = new URL(address, location.origin);
  const projectId = findParam(pathname.split('/'), 'projects') ?? undefined;
  const apiKey = searchParams.get('apiKey');
  return { name: projectId ?? DEFAULT_APP_NAME, options: { projectId, ...(apiKey && { apiKey }) } };
}

/** The document of such an address, or of a short one such as "/order/status/7.json". */
export function documentOfAddress(address: string): DocumentReference {
  const segments = new URL(address, location.origin).pathname.split('/');
  const place = segments.indexOf('documents');
  if (place >= 0) return { collection: segments[place + 1], id: segments[place + 2] };

  const name = segments.at(-3) ?? '';
  return {
    collection: name.charAt(0).toUpperCase() + name.slice(1),
    id: segments[segments.length - 1].replace('.json', ''),
  };
}
