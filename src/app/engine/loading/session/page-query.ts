/** A query value of the page's address. */
export function pageQuery(name: string): string | null {
  return new URLSearchParams(location.search).get(name);
}
