/*
 * Shows a marker as an HTML button with a picture inside, laid over a map. The options live in one
 * object; the setters hand their change to `setOptions`, which restyles the button, moves it
 * between maps when the map differs and ends with `place`. `place` turns the position into pixels
 * and shifts the button there. A map holds a marker twice, in `overlays` and as a button in
 * `layer`, so both must change together.
 */
import { EventSource } from './events.ts';
import { LatLng, type Point, type Position, type Size } from './geometry.ts';
import type { Overlay, StandInMap } from './map.ts';

interface Icon {
  url: string;
  scaledSize?: Size;
  /** The point of the picture that stands on the position; else the middle of its lower edge. */
  anchor?: Point;
}

interface MarkerOptions {
  position?: Position;
  map?: StandInMap | null;
  title?: string;
  icon?: string | Icon;
  zIndex?: number;
}

const PIN = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 27 43"><path fill="#ea4335" stroke="#b31412" d="M13.5 42.5C13 33 .5 24 .5 13.500a13 13 0 0 1 26 0C26.500 24 14 33 13.500 42.500z"/><circle cx="13.500" cy="13.500" r="5" fill="#b31412"/></svg>`,
)}`;

/** `google.maps.Marker`: a pin that is a button. */
export class Marker extends EventSource implements Overlay {
  readonly #button = document.createElement('button');
  readonly #picture = document.createElement('img');
  #options: MarkerOptions = {};

  constructor(options: MarkerOptions = {}) {
    super();
    this.#button.type = 'button';
    this.#button.style.cssText =
      'position:absolute;left:50%;top:50%;padding:0;border:0;background:none;cursor:pointer;pointer-events:auto';
    this.#picture.alt = '';
    this.#picture.draggable = false;
    this.#picture.style.display = 'block';
    this.#button.append(this.#picture);
    // Stopping the event keeps a click on the pin from also reaching listeners on the elements
    // around it.
    this.#button.addEventListener('click', (event) => {
      event.stopPropagation();
      this.emit('click', { latLng: this.getPosition() });
    });
    this.setOptions(options);
  }

  setOptions(changes: MarkerOptions): void {
    const former = this.#options.map;
    // Merging keeps the options that a call does not name. The former map is read before this, as
    // it is lost afterwards.
    this.#options = { ...this.#options, ...changes };
    const { map, title = '', icon, zIndex } = this.#options;
    this.#button.title = this.#button.ariaLabel = title;
    this.#button.style.zIndex = String(zIndex ?? '');
    this.#picture.src = (typeof icon === 'string' ? icon : icon?.url) ?? PIN;
    const { width, height } = this.#size;
    this.#picture.style.cssText += `;width:${width}px;height:${height}px`;
    if (former !== map) {
      former?.overlays.delete(this);
      this.#button.remove();
      map?.overlays.add(this);
      map?.layer.append(this.#button);
    }
    this.place();
  }

  getMap = () => this.#options.map ?? null;
  setMap = (map: StandInMap | null) => this.setOptions({ map });
  getPosition = () => this.#options.position && new LatLng(this.#options.position);
  setPosition = (position: Position) => this.setOptions({ position });
  getTitle = () => this.#options.title;
  setTitle = (title: string) => this.setOptions({ title });
  setIcon = (icon: string | Icon) => this.setOptions({ icon });
  setZIndex = (zIndex: number) => this.setOptions({ zIndex });

  place(): void {
    const { map, position, icon } = this.#options;
    if (!map || !position) return;
    // The button starts at the middle (`left` and `top` are 50%), so x and y count from there.
    // With the default pin, x 100 and y 50 give a shift of 86.5 and 7, which puts the tip on the
    // position.
    const { x, y } = map.screenAt(position);
    const { width, height } = this.#size;
    const anchor = (typeof icon === 'object' && icon.anchor) || { x: width / 2, y: height };
    this.#button.style.transform = `translate(${x - anchor.x}px, ${y - anchor.y}px)`;
  }

  /**
   * An icon given as a plain URL, or without `scaledSize`, gets the pin's measures too.
   */
  get #size(): { width: number; height: number } {
    const { icon } = this.#options;
    return (typeof icon === 'object' && icon.scaledSize) || { width: 27, height: 43 };
  }
}
