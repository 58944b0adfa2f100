/** Paints the part of the world that a map shows: ground, streets, water, roads, names. */
import { Point } from './geometry.ts';
import { FINEST_ZOOM, ORIGIN, PIXELS_PER_METRE, pointsOf, curveThrough } from './ground.ts';
import { type Pen, paintNames } from './names.ts';
import { layEndlessStreets, townsAround } from './streets.ts';
import { LAND, RIDGES, ROADS, TOWNS } from './terrain.ts';

export interface View {
  /** The middle, on a world that is 256 wide. */
  center: Point;
  /**
   * One step more doubles the scale.
   */
  zoom: number;
  width: number;
  height: number;
}

const COLORS = {
  water: '#c6deec',
  shallows: '#d3e6f1',
  shore: '#b4d1e2',
  country: '#dfead5',
  slopes: ['#dbe7d0', '#d6e4cb', '#d1e1c5', '#ccddbf'],
  built: '#f0ebe4',
  park: '#d0e4c3',
  street: '#ffffff',
  road: '#fbe2ab',
  roadEdge: '#efcf8a',
  tunnel: '#a9c4d4',
};

/** Farther than this from Hong Kong there are streets and nothing else. */
const KNOWN = 300_000 * PIXELS_PER_METRE;
/** How far the slopes reach down from a ridge, in metres. */
const SLOPES = [2000, 1450, 900, 380];
/** How wide the shallow water is drawn, in pixels. */
const SHALLOWS = 22;

/**
 * These paths are built once, when the module loads, in pixels at `FINEST_ZOOM` counted from
 * `ORIGIN`. `paint` moves and scales the canvas to fit them, so they serve any view.
 */
const ground = new Path2D();
for (const coast of LAND) curveThrough(ground, pointsOf(coast), true);
const ridges = new Path2D();
for (const ridge of RIDGES) curveThrough(ridges, pointsOf(ridge));

const roads = ROADS.map(({ path, tunnel = false }) => {
  const line = new Path2D();
  curveThrough(line, pointsOf(path));
  return { line, tunnel };
});

const built = TOWNS.map(({ along, reach }) => {
  const line = new Path2D();
  // A town of a single point has it doubled, so that the curve has a start and an end.
  curveThrough(line, pointsOf(along.length > 1 ? along : [...along, ...along]));
  // A stroke spreads half its width to either side of the line, hence twice the reach.
  return { line, width: reach * 2 * PIXELS_PER_METRE };
});

export function paint(canvas: CanvasRenderingContext2D, view: View, pen: Pen): void {
  const scale = 2 ** (view.zoom - FINEST_ZOOM);
  const finest = 2 ** FINEST_ZOOM;
  const middle = new Point(
    (view.center.x - ORIGIN.x) * finest,
    (view.center.y - ORIGIN.y) * finest,
  );
  // Canvas pixels for each pixel of the view: a canvas 1600 wide for a view of 800 gives 2.
  // Setting the transform, not adding to it, drops what an earlier paint left.
  const ratio = canvas.canvas.width / view.width;
  canvas.setTransform(ratio, 0, 0, ratio, 0, 0);
  canvas.lineCap = canvas.lineJoin = 'round';
  if (Math.hypot(middle.x, middle.y) > KNOWN) {
    canvas.fillStyle = COLORS.built;
    canvas.fillRect(0, 0, view.width, view.height);
    canvas.strokeStyle = COLORS.street;
    // This returns before the names, so none are painted out there.
    return layEndlessStreets(canvas, middle, scale, view);
  }

  // The shift must precede the scaling, as it is in screen pixels. Together they put `middle` at
  // the centre of the view.
  canvas.translate(view.width / 2 - middle.x * scale, view.height / 2 - middle.y * scale);
  canvas.scale(scale, scale);
  const stroke = (path: Path2D, color: string, width: number) => {
    canvas.strokeStyle = color;
    canvas.lineWidth = width;
    canvas.stroke(path);
  };
  /** A line as wide as the real thing, but never thinner than so many pixels. */
  const way = (path: Path2D, color: string, metres: number, pixels: number) =>
    stroke(path, color, Math.max(metres * PIXELS_PER_METRE, pixels / scale));

  canvas.fillStyle = COLORS.water;
  canvas.fillRect(-KNOWN * 4, -KNOWN * 4, KNOWN * 8, KNOWN * 8);
  // With 0 metres the pixel width decides. The land is painted over the inner half, so of 22
  // pixels about 11 remain visible along the coast.
  way(ground, COLORS.shallows, 0, view.zoom < 12 ? SHALLOWS / 3 : SHALLOWS);
  way(ground, COLORS.shore, 0, 2);
  // The clip keeps the broad strokes of slopes and towns from spilling into the water. It is
  // lifted before the roads, which may cross water.
  canvas.save();
  canvas.clip(ground);
  canvas.fillStyle = COLORS.country;
  canvas.fill(ground);
  // The widest stroke comes first and narrower ones cover its middle, so `SLOPES` must descend and
  // match the colours by index.
  for (const [index, reach] of SLOPES.entries()) way(ridges, COLORS.slopes[index], reach, 0);
  for (const { line, width } of built) stroke(line, COLORS.built, width);
  if (view.zoom >= 12) {
    const towns = townsAround(middle, view.width / scale, view.height / scale);
    canvas.fillStyle = COLORS.park;
    for (const { parks } of towns) canvas.fill(parks);
    for (const { narrow, wide } of towns) {
      if (view.zoom >= 13.5) way(narrow, COLORS.street, 9, 0.8);
      way(wide, COLORS.street, 16, 1);
    }
  }
  canvas.restore();
  // The edges of all roads are laid before any filling; otherwise one road's edge would cut across
  // another at a junction.
  for (const { line, tunnel } of roads) {
    if (!tunnel) way(line, COLORS.roadEdge, 26, view.zoom < 11 ? 1.5 : 3.5);
  }
  for (const { line, tunnel } of roads) {
    canvas.setLineDash(tunnel ? [5 / scale, 6 / scale] : []);
    if (tunnel) way(line, COLORS.tunnel, 8, 1.5);
    else way(line, COLORS.road, 22, view.zoom < 11 ? 0.8 : 2.2);
  }
  // The dashes would otherwise carry over to the outlines of the names.
  canvas.setLineDash([]);

  // Names are drawn in screen pixels, so their size does not follow the zoom; the function repeats
  // the shift and scaling for their positions.
  canvas.setTransform(ratio, 0, 0, ratio, 0, 0);
  paintNames(canvas, pen, view.zoom, ({ x, y }) => ({
    x: (x - middle.x) * scale + view.width / 2,
    y: (y - middle.y) * scale + view.height / 2,
  }));
}
