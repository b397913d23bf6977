import { CLOSEST_ZOOM, FIT_PADDING, type MapPosition, type MapRegion } from "../contract";

export type Point = { x: number; y: number };

/** The point of the world in the middle of the map, and the width of the world in pixels. */
type Sight = Point & { scale: number };

const scaleAt = (zoom: number) => 256 * 2 ** zoom;
const FARTHEST_SCALE = scaleAt(2);
const CLOSEST_SCALE = scaleAt(CLOSEST_ZOOM);
/** A single marker is shown with its neighbourhood. */
const CLOSEST_FITTED_SCALE = scaleAt(14);

/** What the map looks at. Whatever is drawn follows it by listening, past React. */
export class Camera {
  width = 0;
  height = 0;
  onRest?: (region: MapRegion) => void;
  private sight: Sight = { x: 0.5, y: 0.5, scale: FARTHEST_SCALE };
  private readonly followers = new Set<() => void>();
  private glideFrame?: number;

  get scale(): number {
    return this.sight.scale;
  }

  /** Calls at once and after each move. Returns what ends that. */
  follow(draw: () => void): () => void {
    draw();
    this.followers.add(draw);
    return () => this.followers.delete(draw);
  }

  toScreen(point: Point): Point {
    const { x, y, scale } = this.sight;
    return { x: (point.x - x) * scale + this.width / 2, y: (point.y - y) * scale + this.height / 2 };
  }

  toWorld(pixel: Point): Point {
    const { x, y, scale } = this.sight;
    return { x: x + (pixel.x - this.width / 2) / scale, y: y + (pixel.y - this.height / 2) / scale };
  }

  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.look(this.sight);
  }

  /** What lay under one pixel comes to lie under the other, `zoom` times as large. */
  drag(from: Point, to: Point, zoom = 1): void {
    this.stop();
    this.look(this.sightAfter(from, to, zoom));
  }

  zoomInAt(pixel: Point, durationMs: number): void {
    this.glide(this.sightAfter(pixel, pixel, 2), durationMs);
  }

  show(region: MapRegion): void {
    this.look(this.sightOf(region));
  }

  animateTo(region: MapRegion, durationMs: number): void {
    this.glide(this.sightOf(region), durationMs);
  }

  fitTo(positions: readonly MapPosition[]): void {
    const points = positions.map(project);
    const across = extent(points.map(({ x }) => x));
    const down = extent(points.map(({ y }) => y));
    const { top, right, bottom, left } = FIT_PADDING;
    const fitting = Math.min(
      (this.width - left - right) / across.length,
      (this.height - top - bottom) / down.length,
    );
    const scale = clamp(fitting, FARTHEST_SCALE, CLOSEST_FITTED_SCALE);
    this.stop();
    this.look({
      x: across.middle - (left - right) / 2 / scale,
      y: down.middle - (top - bottom) / 2 / scale,
      scale,
    });
    this.rest();
  }

  /** Reports where it has come to stand. */
  rest(): void {
    const northWest = unproject(this.toWorld({ x: 0, y: 0 }));
    const southEast = unproject(this.toWorld({ x: this.width, y: this.height }));
    this.onRest?.({
      ...unproject(this.sight),
      latitudeDelta: northWest.latitude - southEast.latitude,
      longitudeDelta: southEast.longitude - northWest.longitude,
    });
  }

  /** Ends an animation where it is. */
  stop(): void {
    if (this.glideFrame !== undefined) cancelAnimationFrame(this.glideFrame);
    this.glideFrame = undefined;
  }

  private look({ x, y, scale }: Sight): void {
    this.sight = { x: clamp(x, 0, 1), y: clamp(y, 0, 1), scale };
    for (const draw of this.followers) draw();
  }

  private glide(to: Sight, durationMs: number): void {
    const from = this.sight;
    const startedAt = performance.now();
    const step = () => {
      const progress = Math.min(1, (performance.now() - startedAt) / durationMs);
      const between = (key: keyof Sight) => to[key] + (from[key] - to[key]) * (1 - progress) ** 3;
      this.look({ x: between("x"), y: between("y"), scale: between("scale") });
      if (progress < 1) this.glideFrame = requestAnimationFrame(step);
      else this.rest();
    };
    this.stop();
    step();
  }

  private sightAfter(from: Point, to: Point, zoom: number): Sight {
    const held = this.toWorld(from);
    const scale = clamp(this.scale * zoom, FARTHEST_SCALE, CLOSEST_SCALE);
    return {
      x: held.x - (to.x - this.width / 2) / scale,
      y: held.y - (to.y - this.height / 2) / scale,
      scale,
    };
  }

  private sightOf({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion): Sight {
    const north = project({ latitude: latitude + latitudeDelta / 2, longitude });
    const south = project({ latitude: latitude - latitudeDelta / 2, longitude });
    const fitting = Math.min((this.width * 360) / longitudeDelta, this.height / (south.y - north.y));
    return { ...project({ latitude, longitude }), scale: clamp(fitting, FARTHEST_SCALE, CLOSEST_SCALE) };
  }
}

/** Onto Mercator's world, as a square from 0 to 1. */
export function project({ latitude, longitude }: MapPosition): Point {
  const stretched = Math.asinh(Math.tan((clamp(latitude, -85, 85) * Math.PI) / 180));
  return { x: 0.5 + longitude / 360, y: 0.5 - stretched / (2 * Math.PI) };
}

function unproject({ x, y }: Point): MapPosition {
  const latitude = (Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI)) * 180) / Math.PI;
  return { latitude, longitude: (x - 0.5) * 360 };
}

function extent(values: number[]) {
  const [least, most] = [Math.min(...values), Math.max(...values)];
  return { middle: (least + most) / 2, length: most - least };
}

function clamp(value: number, least: number, most: number): number {
  return Math.min(most, Math.max(least, value));
}
