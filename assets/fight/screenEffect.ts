import { Clip, ClipPlayer, type ClipTrack, type NodeSpec, use } from '../../engine';
import { node, sprite } from '../ui/kit';

/** Things that cross a side one after the other, all on ways of the same direction. */
interface Flight {
  picture: string;
  count: number;
  size: readonly [width: number, height: number];
  /** From the first place to the last, which lie around the middle of the side. */
  way: readonly [x: number, y: number];
  /** How far apart the ways are, across them. */
  wide: number;
  /** Degrees. */
  angle?: number;
  spin?: number;
}

/** How much of the whole time one thing needs for its way. */
const SHARE = 0.5;

/** An effect over a whole side. Its clip has the name of the effect. */
export function screenEffect(name: string, seconds: number, flights: readonly Flight[]): NodeSpec {
  const children: Record<string, NodeSpec> = {};
  const tracks: ClipTrack[] = [];
  for (const [f, { picture, count, size, way, wide, angle = 0, spin = 0 }] of flights.entries()) {
    const [x, y] = way;
    const length = Math.hypot(x, y);
    for (let i = 0; i < count; i++) {
      const path = `part${f}_${i}`;
      // Neighbours in time aren't neighbours in place.
      const across = (((i * 0.618) % 1) - 0.5) * wide;
      const [middleX, middleY] = [(-y / length) * across, (x / length) * across];
      const start = (i / count) * (1 - SHARE) * seconds;
      const end = start + SHARE * seconds;
      const track = (property: ClipTrack['property'], from: number, to: number): ClipTrack => ({
        ...{ path, property },
        keys: [
          [start, from],
          [end, to],
        ],
      });
      tracks.push(
        track('x', middleX - x / 2, middleX + x / 2),
        track('y', middleY - y / 2, middleY + y / 2),
        {
          ...{ path, property: 'opacity' },
          keys: [
            [start, 0],
            [start + 0.1, 255],
            [end - 0.1, 255],
            [end, 0],
          ],
        },
      );
      if (spin) tracks.push(track('angle', angle + i * 40, angle + i * 40 + spin));
      children[path] = sprite(picture, { size: [...size], angle, opacity: 0 });
    }
  }
  const clip = new Clip({ name, duration: seconds, tracks });
  return node({ with: use(ClipPlayer, { _clips: [clip], _defaultClip: clip }) }, children);
}
