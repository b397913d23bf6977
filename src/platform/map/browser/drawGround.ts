import { type Camera, type Point, project } from "./Camera";
import { coasts } from "./coasts";

const COLORS = { water: "#B5D9EA", land: "#EFEBE2", park: "#D0E5C0" };

/** The side of a block of houses, as a share of the world: about 120 metres. */
const BLOCK = 2 ** -18;
/** The most, in blocks, by which `bend` moves a point. */
const LARGEST_BEND = 11;
/** Roads that lie closer together than so many pixels aren't drawn; up to twice that they fade in. */
const NARROWEST_GAP = 9;

/** The finest first. `every` is in blocks, `share` how much of their grid is there. */
const ROADS = [
  { every: 1, share: 0.7, color: "#FFFFFF", widest: 9 },
  { every: 8, share: 0.85, color: "#FFFFFF", widest: 14 },
  { every: 48, share: 0.8, color: "#F7D794", widest: 16 },
  { every: 384, share: 0.6, color: "#F2C572", widest: 18 },
];
/** From corner parks to forests. */
const PARKS = [
  { every: 2, share: 0.05 },
  { every: 8, share: 0.04 },
  { every: 96, share: 0.06 },
];

const lands = coasts.map((coast) =>
  coast.split(/\s+/).map((pair) => {
    const [longitude = 0, latitude = 0] = pair.split(",").map(Number);
    return project({ latitude, longitude });
  }),
);

/** Land and water are roughly where they belong. Streets and parks are made up, and the same at each visit. */
export function drawGround(pen: CanvasRenderingContext2D, camera: Camera): void {
  pen.clearRect(0, 0, camera.width, camera.height);
  pen.globalCompositeOperation = "source-over";
  drawLand(pen, camera);

  // Only where land is.
  pen.globalCompositeOperation = "source-atop";
  for (const parks of PARKS) drawParks(pen, camera, parks);
  for (const roads of ROADS) drawRoads(pen, camera, roads);

  pen.globalCompositeOperation = "destination-over";
  pen.globalAlpha = 1;
  pen.fillStyle = COLORS.water;
  pen.fillRect(0, 0, camera.width, camera.height);
}

function drawLand(pen: CanvasRenderingContext2D, camera: Camera): void {
  pen.beginPath();
  for (const land of lands)
    traceRounded(
      pen,
      land.map((point) => camera.toScreen(point)),
    );
  pen.fillStyle = COLORS.land;
  pen.fill();
}

function drawParks(pen: CanvasRenderingContext2D, camera: Camera, { every, share }: (typeof PARKS)[number]) {
  pen.beginPath();
  forEachCell(pen, camera, every, (x, y) => {
    if (chance(x + 0.3, y) > share) return;
    const corners = [bend(x, y), bend(x + every, y), bend(x + every, y + every), bend(x, y + every)];
    traceRounded(
      pen,
      corners.map((corner) => camera.toScreen(corner)),
    );
  });
  pen.fillStyle = COLORS.park;
  pen.fill();
}

function drawRoads(pen: CanvasRenderingContext2D, camera: Camera, roads: (typeof ROADS)[number]): void {
  const { every, share, color, widest } = roads;
  const gap = every * BLOCK * camera.scale;
  const steps = Math.min(every, Math.ceil(gap / 16));

  function traceRoad(x: number, y: number, across: number, down: number): void {
    if (chance(x + across / 2, y + down / 2) > share) return;
    for (let step = 0; step <= steps; step++) {
      const pixel = camera.toScreen(bend(x + (across * step) / steps, y + (down * step) / steps));
      if (step === 0) pen.moveTo(pixel.x, pixel.y);
      else pen.lineTo(pixel.x, pixel.y);
    }
  }

  pen.beginPath();
  forEachCell(pen, camera, every, (x, y) => {
    traceRoad(x, y, every, 0);
    traceRoad(x, y, 0, every);
  });
  pen.lineCap = "round";
  pen.lineWidth = Math.min(widest, Math.sqrt(gap) / 4);
  pen.strokeStyle = color;
  pen.stroke();
}

/** Visits the corner of each cell of a grid that may be in view, and sets how strongly that grid shows. */
function forEachCell(
  pen: CanvasRenderingContext2D,
  camera: Camera,
  every: number,
  visit: (x: number, y: number) => void,
): void {
  const strength = (every * BLOCK * camera.scale) / NARROWEST_GAP - 1;
  if (strength <= 0) return;
  pen.globalAlpha = Math.min(1, strength);

  const from = camera.toWorld({ x: 0, y: 0 });
  const to = camera.toWorld({ x: camera.width, y: camera.height });
  const first = (edge: number) => Math.floor((edge / BLOCK - LARGEST_BEND) / every) * every;
  const last = (edge: number) => edge / BLOCK + LARGEST_BEND;
  for (let x = first(from.x); x < last(to.x); x += every) {
    for (let y = first(from.y); y < last(to.y); y += every) visit(x, y);
  }
}

/** From the straight grid of blocks to the world, where streets wind. */
function bend(x: number, y: number): Point {
  return {
    x: (x + 1.5 * Math.sin(y / 9) + 9 * Math.sin(y / 47)) * BLOCK,
    y: (y + 1.5 * Math.sin(x / 11) + 9 * Math.sin(x / 59)) * BLOCK,
  };
}

/** From 0 to 1, and always the same for one spot. */
function chance(x: number, y: number): number {
  return Math.abs(Math.sin(x * 12.9898 + y * 78.233) * 43758.5453) % 1;
}

function traceRounded(pen: CanvasRenderingContext2D, corners: Point[]): void {
  corners.forEach((corner, index) => {
    const before = towards(corner, corners.at(index - 1) ?? corner);
    const after = towards(corner, corners[(index + 1) % corners.length] ?? corner);
    if (index === 0) pen.moveTo(before.x, before.y);
    else pen.lineTo(before.x, before.y);
    pen.quadraticCurveTo(corner.x, corner.y, after.x, after.y);
  });
  pen.closePath();
}

/** Where the rounding of a corner begins. */
function towards(corner: Point, neighbour: Point): Point {
  return { x: corner.x + (neighbour.x - corner.x) * 0.3, y: corner.y + (neighbour.y - corner.y) * 0.3 };
}
