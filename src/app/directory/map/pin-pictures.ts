import { drawPin, type PinSymbol } from './map-pin';

type PinPicture = ReturnType<typeof drawPin>;

/**
 * The pictures of pins in the colours of an element. Markers share them: each is drawn once, since the
 * page works its styles out anew whenever it is asked for a colour.
 */
export function pinsAt(element: HTMLElement): (symbol: PinSymbol, chosen: boolean) => PinPicture {
  const drawn = new Map<string, PinPicture>();
  return (symbol, chosen) => {
    const kind = `${symbol} ${chosen}`;
    const pin = drawn.get(kind) ?? drawPin(symbol, chosen, (name) => colorOf(element, name));
    drawn.set(kind, pin);
    return pin;
  };
}

/** Pictures know no style variables: the colour that one has here. */
function colorOf(element: HTMLElement, variable: string): string {
  const { style } = element;
  const former = style.color;
  style.color = `var(${variable})`;
  const { color } = getComputedStyle(element);
  style.color = former;
  return color;
}
