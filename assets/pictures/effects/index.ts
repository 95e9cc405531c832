import type { Pictures } from '../Picture';
import type { Animation, Animations } from './Animation';
import { blasts } from './blasts';
import { companions, emoji } from './emoji';
import { events } from './events';
import { hits } from './hits';
import { states } from './states';

/** All effects of the battle: effect 10001 is the clip `autoAnim/effect/10001_play`. */
const effects: Animations = Object.fromEntries(
  Object.entries({ ...hits, ...states, ...blasts, ...events }).map(([key, animation]) => [
    `autoAnim/effect/${key}_play`,
    animation,
  ]),
);

export const animations: Animations = { ...effects, ...emoji };

/** Sharp lines hardly show in fast motion, and this way all pictures fit on one page. */
const fineness = 0.9;

/** An animation's pictures in order, with paths below its own. */
export function framePictures(path: string, animation: Animation): Pictures {
  const { size, frames, loops, draw } = animation;
  const [width, height] = typeof size === 'number' ? [size, size] : size;
  return Object.fromEntries(
    Array.from({ length: frames }, (_, i) => {
      // The very first and last moments of a one-time effect would be empty.
      const group = draw((loops ? i : i + 0.5) / frames);
      const layers = [{ group, move: `translate(${width / 2} ${height / 2})` }];
      return [`${path}/${i}`, { width, height, layers, fineness }];
    }),
  );
}

/** What accompanies emojis. */
export const companionPictures: Pictures = Object.fromEntries(
  Object.entries(companions).flatMap(([name, animation]) =>
    Object.entries(framePictures(`fight/emoji/${name}`, animation)),
  ),
);
