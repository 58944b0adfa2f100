import { parseJson } from '../../../util/parse-json';

/** The `sub` claim of a JSON Web Token; nothing when it cannot be read. */
export function subjectOf(token: string): string | undefined {
  const payload = token.split('.')[1]?.replaceAll('-', '+').replaceAll('_', '/') ?? '';
  try {
    const { sub }: { sub?: string } = Object(parseJson(atob(payload)));
    return sub;
  } catch {
    return undefined;
  }
}
