import { Clip, ClipPlayer, type ClipTrack, type NodeSpec, use } from '../../engine';
import { node, sprite } from '../ui/kit';

/** Things that cross a side one after the other, all in the same direction. */
interface Flight {
  picture: string;
  count: number;
  size: readonly [width: number, height: number];
  /** From the first point to the last, relative to the middle of the side. */
  way: readonly [x: number, y: number];
  /** How far the paths are spread out sideways. */
  wide: number;
  /** In degrees. */
  angle?: number;
  spin?: number;
}

/** The share of the total time that each thing needs to cross. */
const SHARE = 0.5;

/** The path of the flight's thing number `i`, which fades in and out. */
function cross(flight: Flight, i: number, path: string, seconds: number): ClipTrack[] {
  const { count, way, wide, angle = 0, spin } = flight;
  const [x, y] = way;
  const length = Math.hypot(x, y);
  // Things that follow each other shouldn't be next to each other.
  const across = (((i * 0.618) % 1) - 0.5) * wide;
  const [middleX, middleY] = [(-y / length) * across, (x / length) * across];
  const start = (i / count) * (1 - SHARE) * seconds;
  const end = start + SHARE * seconds;
  const turn = angle + i * 40;
  const track = (property: ClipTrack['property'], ...keys: [time: number, value: number][]) => ({
    path,
    property,
    keys,
  });
  return [
    track('x', [start, middleX - x / 2], [end, middleX + x / 2]),
    track('y', [start, middleY - y / 2], [end, middleY + y / 2]),
    track('opacity', [start, 0], [start + 0.1, 255], [end - 0.1, 255], [end, 0]),
    ...(spin ? [track('angle', [start, turn], [end, turn + spin])] : []),
  ];
}

/** An effect over a whole side. Its clip has the same name. */
export function screenEffect(name: string, seconds: number, flights: readonly Flight[]): NodeSpec {
  const children: Record<string, NodeSpec> = {};
  const tracks: ClipTrack[] = [];
  for (const [f, flight] of flights.entries()) {
    const { picture, count, size, angle = 0 } = flight;
    for (let i = 0; i < count; i++) {
      const path = `part${f}_${i}`;
      children[path] = sprite(picture, { size: [...size], angle, opacity: 0 });
      tracks.push(...cross(flight, i, path, seconds));
    }
  }
  const clip = new Clip({ name, duration: seconds, tracks });
  return node({ with: use(ClipPlayer, { _clips: [clip], _defaultClip: clip }) }, children);
}
