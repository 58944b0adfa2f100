/** Moving a map by finger, mouse and keyboard. */
import { Point } from './geometry.ts';
import type { StandInMap } from './map.ts';

/** A press that moves no farther is a tap. */
const STILL = 4;
const STEP = 100;

/**
 * The zoom keys lead to whole levels: from 12.4, plus goes to 13 and minus to 11.
 */
const KEYS: Partial<Record<string, (map: StandInMap, middle: Point) => void>> = {
  ArrowLeft: (map) => map.panBy(-STEP, 0),
  ArrowRight: (map) => map.panBy(STEP, 0),
  ArrowUp: (map) => map.panBy(0, -STEP),
  ArrowDown: (map) => map.panBy(0, STEP),
  '+': (map, middle) => map.zoomAt(middle, Math.round(map.getZoom()) + 1, true),
  '=': (map, middle) => map.zoomAt(middle, Math.round(map.getZoom()) + 1, true),
  '-': (map, middle) => map.zoomAt(middle, Math.round(map.getZoom()) - 1, true),
};

/**
 * `fingers` holds the last known point of each pressed pointer, `start` the place where the first
 * one went down, and `turned` the wheel movement not yet used. `isDragged` outlives the release,
 * because the click that follows has to know of it.
 */
export function listenToGestures(map: StandInMap, div: HTMLElement): void {
  const fingers = new Map<number, Point>();
  let start: Point | undefined;
  let isDragged = false;
  let turned = 0;
  const pointOf = ({ clientX, clientY }: MouseEvent) => {
    // Points count from the upper left corner of the div, as `worldAt` expects them.
    const { left, top } = div.getBoundingClientRect();
    return new Point(clientX - left, clientY - top);
  };
  const middle = () => new Point(div.clientWidth / 2, div.clientHeight / 2);

  // The div needs a tab index to get the focus and hear keys. Without `touch-action: none` the
  // browser would take a finger's movement for scrolling and cancel the pointer.
  div.tabIndex = 0;
  div.style.touchAction = 'none';
  div.style.cursor = 'grab';

  div.addEventListener('pointerdown', (event) => {
    if (event.button) return;
    fingers.set(event.pointerId, pointOf(event));
    // A second finger joins the gesture under way and does not start it anew.
    if (fingers.size === 1) [start, isDragged] = [pointOf(event), false];
  });

  div.addEventListener('pointermove', (event) => {
    const before = fingers.get(event.pointerId);
    if (!before || !start) return;
    const now = pointOf(event);
    if (!isDragged) {
      // Moving 3 right and 2 down is about 3.6, still a tap. `fingers` is not updated until the
      // limit is passed, so the first step of a drag makes up for the whole way since the press.
      if (Math.hypot(now.x - start.x, now.y - start.y) < STILL) return;
      isDragged = true;
      // From now on the press belongs to the map, also over a marker and outside.
      div.setPointerCapture(event.pointerId);
      div.style.cursor = 'grabbing';
      map.emit('dragstart');
    }
    const [other] = [...fingers].filter(([id]) => id !== event.pointerId).map(([, point]) => point);
    fingers.set(event.pointerId, now);
    if (other) {
      // Two fingers on the same spot would give 0, which can neither be divided by nor have a
      // logarithm.
      const spread = (point: Point) => Math.hypot(point.x - other.x, point.y - other.y) || 1;
      const between = new Point((now.x + other.x) / 2, (now.y + other.y) / 2);
      // Fingers that go from 100 to 200 apart add one level. The zoom is not rounded, so a pinch
      // can end between levels.
      map.zoomAt(between, map.getZoom() + Math.log2(spread(now) / spread(before)));
    }
    // Each finger reports its own movement, and moves the point between the two by half of it.
    // When both go 10 to the right, the map goes 10, not 20.
    const share = other ? 2 : 1;
    map.panBy((before.x - now.x) / share, (before.y - now.y) / share);
    map.emit('drag');
  });

  const release = (event: PointerEvent) => {
    // Ignores a pointer that was not pressed here, and lets the drag go on while another finger is
    // down.
    if (!fingers.delete(event.pointerId) || fingers.size) return;
    div.style.cursor = 'grab';
    if (isDragged) map.emit('dragend');
  };
  div.addEventListener('pointerup', release);
  div.addEventListener('pointercancel', release);
  // The click at the end of a drag is none.
  div.addEventListener(
    'click',
    (event) => {
      // Capturing puts this ahead of the click listeners of the div and of what lies in it. The
      // flag is cleared here and not on release, since the click comes after `pointerup`.
      if (isDragged) event.stopPropagation();
      isDragged = false;
    },
    { capture: true },
  );
  div.addEventListener('click', () => map.emit('click'));
  div.addEventListener('dblclick', (event) =>
    map.zoomAt(pointOf(event), Math.round(map.getZoom()) + 1, true),
  );

  div.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      // A mouse wheel turns in large steps, a touchpad in many small ones.
      turned += event.deltaY * (event.deltaMode ? 30 : 1);
      // One step of 100 zooms at once, while steps of 10 do so at the sixth. Turning down is
      // positive and zooms out.
      if (Math.abs(turned) < 60) return;
      map.zoomAt(pointOf(event), Math.round(map.getZoom()) - Math.sign(turned), true);
      turned = 0;
    },
    { passive: false },
  );

  div.addEventListener('keydown', (event) => {
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    const act = KEYS[event.key];
    // Keys pressed in something inside the map are left to it.
    if (!act || event.target !== div) return;
    event.preventDefault();
    act(map, middle());
  });
}
