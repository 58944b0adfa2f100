/** Finding places: by a text field, and by a point. */
import {
  fullAddress,
  geocodingResult,
  lineOf,
  placesAround,
  placesWith,
  textIn,
} from '../../places/lookup.ts';
import type { Place } from '../../seeds/places/gazetteer.ts';
import { EventSource } from './events.ts';
import { LatLng, type Position, read } from './geometry.ts';
import { StandInMap } from './map.ts';

interface PlaceResult {
  name?: string;
  formatted_address?: string;
  address_components?: unknown[];
  geometry?: { location: LatLng };
}

function describe(place: Place): PlaceResult {
  const { geometry, ...rest } = geocodingResult(place, StandInMap.language);
  return {
    ...rest,
    name: textIn(StandInMap.language, place.building),
    geometry: { location: new LatLng(geometry.location) },
  };
}

interface Request {
  location?: Position;
  address?: string;
}

/** `google.maps.Geocoder` */
export class Geocoder {
  async geocode(
    { location, address = '' }: Request,
    callback?: (results: PlaceResult[], status: string) => void,
  ): Promise<{ results: PlaceResult[] }> {
    const { lat: latitude, lng: longitude } = location ? read(location) : { lat: 0, lng: 0 };
    const found = location ? placesAround({ latitude, longitude }) : placesWith(address);
    const results = found.slice(0, 1).map(describe);
    callback?.(results, results.length ? 'OK' : 'ZERO_RESULTS');
    return { results };
  }
}

interface AutocompleteOptions {
  componentRestrictions?: { country?: string | string[] | null };
}

const LIST_STYLE =
  'position:fixed;z-index:2147483646;box-sizing:border-box;margin:4px 0 0;padding:4px;list-style:none;' +
  'overflow:auto;border-radius:12px;background:#fff;color:#1f1c1a;font:400 15px/1.35 var(--font,system-ui);' +
  'box-shadow:0 4px 20px rgb(31 28 26 / .2)';
const ROW_STYLE = 'padding:10px 12px;border-radius:8px;cursor:pointer';
let lists = 0;

/** `google.maps.places.Autocomplete`: matching places under a text field. */
export class Autocomplete extends EventSource {
  readonly #input: HTMLInputElement;
  readonly #countries: string[];
  readonly #list = document.createElement('ul');
  #found: Place[] = [];
  #active = -1;
  #place: PlaceResult = {};

  constructor(input: HTMLInputElement, { componentRestrictions }: AutocompleteOptions = {}) {
    super();
    this.#input = input;
    this.#countries = [componentRestrictions?.country ?? []]
      .flat()
      .map((country) => country.toUpperCase());
    this.#list.id = `places-${++lists}`;
    this.#list.role = 'listbox';
    this.#list.ariaLabel = input.getAttribute('aria-label') ?? input.placeholder;
    input.autocomplete = 'off';
    input.setAttribute('role', 'combobox');
    input.setAttribute('aria-autocomplete', 'list');
    input.setAttribute('aria-controls', this.#list.id);
    input.ariaExpanded = 'false';
    input.addEventListener('input', () => this.#show());
    input.addEventListener('keydown', (event) => this.#press(event));
    input.addEventListener('blur', () => this.#hide());
  }

  getPlace(): PlaceResult {
    return this.#place;
  }

  #show(): void {
    const text = this.#input.value.trim();
    this.#found = (text ? placesWith(text) : [])
      .filter(({ country }) => !this.#countries.length || this.#countries.includes(country))
      .slice(0, 5);
    if (!this.#found.length) return this.#hide();
    this.#active = -1;
    const { left, bottom, width } = this.#input.getBoundingClientRect();
    const room = Math.max(120, innerHeight - bottom - 12);
    this.#list.style.cssText = `${LIST_STYLE};left:${left}px;top:${bottom}px;width:${width}px;max-height:${room}px`;
    this.#list.replaceChildren(...this.#found.map((place, index) => this.#row(place, index)));
    document.body.append(this.#list);
    this.#input.ariaExpanded = 'true';
  }

  #row(place: Place, index: number): HTMLElement {
    const row = document.createElement('li');
    row.id = `${this.#list.id}-${index}`;
    row.role = 'option';
    row.style.cssText = ROW_STYLE;
    const line = document.createElement('b');
    line.textContent = lineOf(place, StandInMap.language);
    const rest = document.createElement('div');
    rest.style.cssText = 'font-size:13px;color:#66605b';
    rest.textContent = fullAddress(place, StandInMap.language);
    row.append(line, rest);
    row.addEventListener('pointerenter', () => this.#point(index));
    // Before the field loses the focus, which closes the list.
    row.addEventListener('pointerdown', (event) => event.preventDefault());
    row.addEventListener('click', () => this.#pick(place));
    return row;
  }

  #press(event: KeyboardEvent): void {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step && this.#list.isConnected) {
      event.preventDefault();
      const { length } = this.#found;
      this.#point((Math.max(this.#active, step < 0 ? 0 : -1) + step + length) % length);
    }
    if (event.key === 'Escape' && this.#list.isConnected) {
      event.stopPropagation();
      this.#hide();
    }
    if (event.key === 'Enter') this.#pick(this.#found[this.#active]);
  }

  #point(index: number): void {
    this.#active = index;
    for (const [position, row] of [...this.#list.children].entries()) {
      const isActive = position === index;
      row.ariaSelected = String(isActive);
      (row as HTMLElement).style.background = isActive ? '#f3efe9' : '';
      if (isActive) this.#input.setAttribute('aria-activedescendant', row.id);
    }
  }

  /** Enter without a choice answers a place that has nothing but the typed text. */
  #pick(place: Place | undefined): void {
    this.#place = place ? describe(place) : { name: this.#input.value };
    if (place) this.#input.value = this.#place.formatted_address ?? '';
    this.#hide();
    this.emit('place_changed');
  }

  #hide(): void {
    this.#found = [];
    this.#active = -1;
    this.#list.remove();
    this.#input.removeAttribute('aria-activedescendant');
    this.#input.ariaExpanded = 'false';
  }
}
