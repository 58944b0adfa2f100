/*
 * Shows a map that can be moved and zoomed, and tells its listeners about each change of view. The
 * view is a centre, in coordinates of a world 256 wide, and a zoom. The setters, the gestures and
 * the steps of a glide all end in `#look`, which limits the zoom, stores the view and emits the
 * events. It then asks `#change` for a frame, and several changes share one. In that frame the
 * canvas is painted first, then the overlays are placed, and `idle` comes last.
 */
import { EventSource } from './events.ts';
import {
  fromWorld,
  type LatLng,
  LatLngBounds,
  type LatLngBoundsLiteral,
  Point,
  type Position,
  projection,
  read,
  toWorld,
} from './geometry.ts';
import { listenToGestures } from './gestures.ts';
import type { Pen } from './names.ts';
import { paint, type View } from './painter.ts';

export interface MapOptions {
  center?: Position;
  zoom?: number;
  minZoom?: number;
  maxZoom?: number;
}

/** What lies on the map and moves with it. */
export interface Overlay {
  place(): void;
}

/**
 * A glide's length in milliseconds.
 */
const TURN = 200;

/** `google.maps.Map` */
export class StandInMap extends EventSource {
  /** Set by the script's address. */
  static language = 'en';

  readonly overlays = new Set<Overlay>();
  readonly layer = document.createElement('div');
  readonly #div: HTMLElement;
  readonly #canvas = document.createElement('canvas');
  #limits = { minZoom: 2, maxZoom: 20 };
  /** On a world that is 256 wide. */
  #center = toWorld({ lat: 0, lng: 0 });
  #zoom = 8;
  /**
   * The id of the requested frame, or 0 while none is waiting.
   */
  #frame = 0;
  #glide = 0;

  constructor(div: HTMLElement, options: MapOptions = {}) {
    super();
    this.#div = div;
    this.#canvas.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;display:block';
    // The layer covers the canvas, so it must let presses through to what is below it.
    this.layer.style.cssText = 'position:absolute;inset:0;pointer-events:none';
    div.append(this.#canvas, this.layer);
    // The canvas and the layer are placed absolutely and need a positioned parent. The computed
    // style is asked so that a position from the page's style sheet is kept.
    if (getComputedStyle(div).position === 'static') div.style.position = 'relative';
    div.style.overflow = 'hidden';
    this.setOptions(options);
    listenToGestures(this, div);
    // An observer also reports once when it starts, so the map is drawn even if the options leave
    // the first view as it is.
    new ResizeObserver(() => this.#change()).observe(div);
    // Waits for a later task, so that whoever creates the map can add a listener first.
    setTimeout(() => this.emit('projection_changed'));
    // The names are written again in the page's own letters.
    void document.fonts.ready.then(() => this.#change());
  }

  getDiv(): HTMLElement {
    return this.#div;
  }

  getProjection(): typeof projection {
    return projection;
  }

  setOptions({ center, zoom, minZoom, maxZoom }: MapOptions): void {
    // The limits come before the view, so that a zoom given along with them is held to the new
    // ones. A new limit alone works too: `minZoom: 10` takes a map from zoom 8 to 10.
    this.#limits = {
      minZoom: minZoom ?? this.#limits.minZoom,
      maxZoom: maxZoom ?? this.#limits.maxZoom,
    };
    this.#look(center ? toWorld(center) : this.#center, zoom ?? this.#zoom);
  }

  getCenter(): LatLng {
    return fromWorld(this.#center);
  }

  setCenter(center: Position): void {
    this.#look(toWorld(center), this.#zoom);
  }

  getZoom(): number {
    return this.#zoom;
  }

  setZoom(zoom: number): void {
    this.#look(this.#center, zoom);
  }

  panTo(center: Position): void {
    this.glide(toWorld(center), this.#zoom);
  }

  panBy(x: number, y: number): void {
    // The new centre is the place now x and y pixels from the middle: at zoom 2, 100 pixels are 25
    // units of the world.
    this.#look(
      this.worldAt({ x: this.#div.clientWidth / 2 + x, y: this.#div.clientHeight / 2 + y }),
    );
  }

  getBounds(): LatLngBounds {
    const { clientWidth: x, clientHeight: y } = this.#div;
    // Screen y grows downwards, so the south-west corner is at the full height and the north-east
    // one at 0.
    return new LatLngBounds(
      fromWorld(this.worldAt({ x: 0, y })),
      fromWorld(this.worldAt({ x, y: 0 })),
    );
  }

  fitBounds(
    area: LatLngBounds | LatLngBoundsLiteral,
    padding: number | Partial<Record<string, number>> = 45,
  ): void {
    const bounds = new LatLngBounds(area);
    if (bounds.isEmpty()) return;
    const side = (name: string) => (typeof padding === 'number' ? padding : (padding[name] ?? 0));
    const southWest = toWorld(bounds.getSouthWest());
    const northEast = toWorld(bounds.getNorthEast());
    const width = this.#div.clientWidth - side('left') - side('right');
    const height = this.#div.clientHeight - side('top') - side('bottom');
    // Pixels available for one unit of the world, in the tighter direction.
    const share = Math.min(
      width / (northEast.x - southWest.x),
      height / (southWest.y - northEast.y),
    );
    // A share of 1000 gives 9.97, rounded down to 9 so that the whole area fits. A single point
    // gives an infinite share and gets the greatest zoom allowed. Padding wider than the map makes
    // the share negative, and the 1 keeps the logarithm valid.
    const zoom = this.#allowed(Math.floor(Math.log2(Math.max(share, 1))));
    // Uneven padding shifts the centre towards the side with more of it: 100 pixels more on the
    // right at zoom 2 are 12.5 units, and the area appears farther left.
    this.#look(
      new Point(
        (southWest.x + northEast.x) / 2 + (side('right') - side('left')) / 2 / 2 ** zoom,
        (southWest.y + northEast.y) / 2 + (side('bottom') - side('top')) / 2 / 2 ** zoom,
      ),
      zoom,
    );
  }

  // What gestures and markers need

  /** Where a position is on the screen, from the middle of the map: that needs no layout. */
  screenAt(position: Position): Point {
    const { x, y } = toWorld(read(position));
    const scale = 2 ** this.#zoom;
    return new Point((x - this.#center.x) * scale, (y - this.#center.y) * scale);
  }

  /**
   * Counts from the upper left corner of the div, whereas `screenAt` counts from its middle.
   */
  worldAt({ x, y }: { x: number; y: number }): Point {
    const scale = 2 ** this.#zoom;
    return new Point(
      this.#center.x + (x - this.#div.clientWidth / 2) / scale,
      this.#center.y + (y - this.#div.clientHeight / 2) / scale,
    );
  }

  /** Zooms while the place under a point of the screen stays there. */
  zoomAt(point: { x: number; y: number }, zoom: number, smoothly = false): void {
    const { x, y } = this.worldAt(point);
    // Limited before the centre is worked out: at the greatest zoom the share becomes 1 and the
    // map stays put, instead of sliding towards the point. One level in gives 0.5, which halves
    // the centre's distance from it.
    const to = this.#allowed(zoom);
    const share = 2 ** (this.#zoom - to);
    const center = new Point(x + (this.#center.x - x) * share, y + (this.#center.y - y) * share);
    if (smoothly) this.glide(center, to);
    else this.#look(center, to);
  }

  /** Moves there in a moment, or at once for those who want no motion. */
  glide(center: Point, zoom: number): void {
    const [from, fromZoom, start] = [this.#center, this.#zoom, performance.now()];
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return this.#look(center, zoom);
    // The width of the last view as a share of the first: 0.5 for one level in. Half a level on,
    // the centre has gone (1 - 0.707) / 0.5, about 0.59 of its way. At equal zooms that would be 0
    // / 0, so a plain pan follows the eased time.
    const to = 2 ** (fromZoom - zoom);
    const step = () => {
      const time = Math.min(1, (performance.now() - start) / TURN);
      // Fast at first, then slower: at half the time, three quarters of the way are done.
      const now = fromZoom + (zoom - fromZoom) * time * (2 - time);
      // So the point that both views share does not move.
      const share = to === 1 ? time * (2 - time) : (1 - 2 ** (fromZoom - now)) / (1 - to);
      this.#look(
        new Point(from.x + (center.x - from.x) * share, from.y + (center.y - from.y) * share),
        now,
      );
      // Requested after `#look`, which cancels the waiting step; the other way round the glide
      // would stop itself.
      if (time < 1) this.#glide = requestAnimationFrame(step);
    };
    step();
  }

  #look(center: Point, zoom = this.#zoom): void {
    // Comes before the check for a change, so that any other move ends a glide, even one to the
    // present view.
    cancelAnimationFrame(this.#glide);
    const limited = this.#allowed(zoom);
    const moved = center.x !== this.#center.x || center.y !== this.#center.y;
    const zoomed = limited !== this.#zoom;
    if (!moved && !zoomed) return;
    [this.#center, this.#zoom] = [center, limited];
    this.#change();
    // The new view is already stored, so listeners read it from the getters.
    if (moved) this.emit('center_changed');
    if (zoomed) this.emit('zoom_changed');
    this.emit('bounds_changed');
  }

  #allowed(zoom: number): number {
    return Math.min(this.#limits.maxZoom, Math.max(this.#limits.minZoom, zoom));
  }

  /** Draws everything once, in the next frame. */
  #change(): void {
    this.#frame ||= requestAnimationFrame(() => {
      // Cleared before drawing, so that a change made by an overlay or an `idle` listener gets a
      // frame of its own.
      this.#frame = 0;
      this.#draw();
      for (const overlay of this.overlays) overlay.place();
      this.emit('idle');
    });
  }

  #draw(): void {
    const { clientWidth: width, clientHeight: height } = this.#div;
    const canvas = this.#canvas.getContext('2d', { alpha: false });
    // A hidden div has no size. The observer asks for a new drawing once it gets one.
    if (!width || !height || !canvas) return;
    const size = [width, height].map((side) => Math.round(side * devicePixelRatio));
    // Setting a canvas's width or height clears it and its state even when the value is the same,
    // so they are set on a real change alone.
    if (this.#canvas.width !== size[0]) this.#canvas.width = size[0];
    if (this.#canvas.height !== size[1]) this.#canvas.height = size[1];
    const pen: Pen = {
      language: StandInMap.language,
      font: getComputedStyle(this.#div).fontFamily,
    };
    const view: View = { center: this.#center, zoom: this.#zoom, width, height };
    paint(canvas, view, pen);
  }
}
