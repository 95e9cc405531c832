import { Clip, WrapMode } from '../visual/Clip';
import { Frame, type Texture } from '../visual/Frame';
import type { ClipIndex } from './PictureIndex';
import { resources } from './Resources';

/** Makes animations known. Where their pictures lie is read with the first that somebody loads. */
export function installClips(
  paths: readonly string[],
  pages: readonly Texture[],
  read: () => Promise<ClipIndex>,
): void {
  let known: Promise<ClipIndex> | null = null;
  const index = () => {
    known ??= read().catch((error: unknown) => {
      // The next load tries again.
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
    // Whoever wants to stop at a picture is told of each.
    calls: frames.map((_, frame) => ({ frame, method: 'frameUpdate', args: [frame] })),
  });
}
