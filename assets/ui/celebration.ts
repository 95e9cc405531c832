import { Clip, ClipPlayer, type ClipTrack, type NodeSpec, use, WrapMode } from '../../engine';
import { dim, node, type Props, sprite } from './kit';

const played = (tracks: readonly ClipTrack[], wrapMode: number = WrapMode.NORMAL) =>
  use(ClipPlayer, { _clips: [new Clip({ name: 'play', wrapMode, tracks })], _playOnLoad: true });

/** Hides what is behind it, so that nothing else can be read. */
export const dusk = (props: Props = {}): NodeSpec =>
  dim({ color: '#17451f', opacity: 238, ...props });

/** A rotating light; `seconds` is the time per turn, negative for the other direction. */
export function halo(width: number, opacity: number, seconds: number, color = '#ffffff'): NodeSpec {
  const keys = [
    [0, 0],
    [Math.abs(seconds), seconds > 0 ? 360 : -360],
  ] as const;
  const turning = played([{ property: 'angle', keys }], WrapMode.LOOP);
  return sprite('ui/frame/rays', { size: [width, width], opacity, color, with: turning });
}

/** A spark that fades in and out, delayed by this many seconds. */
export function twinkle(side: number, at: readonly [number, number], delay = 0): NodeSpec {
  const keys = [
    [0, 255],
    [delay, 255],
    [delay + 1, 0],
    [delay + 2, 255],
  ] as const;
  const fading = played([{ property: 'opacity', keys }], WrapMode.LOOP);
  return sprite('ui/frame/spark', { size: [side, side], at, with: fading });
}

/** Pops in, larger than its final size. */
export function pop() {
  const keys = [
    [0, 0.3, 'sineOut'],
    [0.2, 1.2, 'sineOut'],
    [0.38, 1],
  ] as const;
  return played([
    { property: 'scaleX', keys },
    { property: 'scaleY', keys },
  ]);
}

/** Stars that burst out of the middle and fade. Every other one is smaller and flies less far. */
export function burst(count: number, radius: number, props: Props = {}): NodeSpec {
  const stars = Array.from({ length: count }, (_, i) => {
    const side = i % 2 === 0 ? 64 : 44;
    return [`star${i}`, sprite('ui/frame/star', { size: [side, side], opacity: 0 })] as const;
  });
  const tracks = stars.flatMap(([path], i) => {
    const reach = i % 2 === 0 ? radius : radius * 0.7;
    const angle = (i / count) * 2 * Math.PI;
    return flight(path, Math.cos(angle) * reach, Math.sin(angle) * reach);
  });
  return node({ ...props, with: played(tracks) }, Object.fromEntries(stars));
}

const flight = (path: string, x: number, y: number): ClipTrack[] => [
  { path, property: 'x', keys: along(x) },
  { path, property: 'y', keys: along(y) },
  {
    path,
    property: 'opacity',
    keys: [
      [0.1, 0],
      [0.2, 255],
      [0.7, 255],
      [1.2, 0],
    ],
  },
];

const along = (end: number): ClipTrack['keys'] => [
  [0.1, 0, 'sineOut'],
  [1, end],
];
