/**
 * Reads the colours that the style variables have at an element: pictures know no variables. Each is
 * read once, since the page has to work its styles out anew for it.
 */
export function colorsAt(element: HTMLElement): (variable: string) => string {
  const { style } = element;
  const computed = getComputedStyle(element);
  const known = new Map<string, string>();
  return (variable: string): string => {
    const color = known.get(variable) ?? read(variable);
    known.set(variable, color);
    return color;
  };

  function read(variable: string): string {
    const former = style.color;
    style.color = `var(${variable})`;
    const { color } = computed;
    style.color = former;
    return color;
  }
}
