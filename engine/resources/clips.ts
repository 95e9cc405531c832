import { Clip, WrapMode } from '../visual/Clip';
import { Frame, type Texture } from '../visual/Frame';
import type { ClipIndex } from './PictureIndex';
import { resources } from './Resources';

/** Registers animations. The clip index is read when the first of them is loaded. */
export function installClips(
  paths: readonly string[],
  pages: readonly Texture[],
  read: () => Promise<ClipIndex>,
): void {
  let known: Promise<ClipIndex> | null = null;
  const index = () => {
    known ??= read().catch((error: unknown) => {
      // So that the next load tries again.
      known = null;
      throw error;
    });
    return known;
  };
  resources.install(
    paths.map((path) => ({
      kind: 'clip',
      path,
      load: async () => makeClip(path, await index(), pages),
    })),
  );
}

function makeClip(path: string, index: ClipIndex, pages: readonly Texture[]): Clip | undefined {
  const found = index[path];
  if (!found) return undefined;
  const { rate, loops } = found;
  const frames = found.frames.map(
    ({ page, ...area }, i) => new Frame(`${path}/${i}`, pages[page] as Texture, area),
  );
  return new Clip({
    name: path.slice(path.lastIndexOf('/') + 1),
    rate,
    wrapMode: loops ? WrapMode.LOOP : WrapMode.NORMAL,
    frames,
    // Every frame is reported, for callers that want to stop at one.
    calls: frames.map((_, frame) => ({ frame, method: 'frameUpdate', args: [frame] })),
  });
}
