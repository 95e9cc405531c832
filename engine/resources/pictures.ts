/*
 * Turns the picture index into textures and registered entries, then defines the bitmap fonts. A
 * picture's entry holds only a function that builds its frame, and `resources` keeps the first
 * result, so atlases and glyphs share the same `Frame` objects. Fonts are defined last because
 * their glyphs are looked up among the installed frames.
 */
import { Atlas } from '../visual/Atlas';
import { Frame, Texture } from '../visual/Frame';
import { defineBitmapFont } from '../visual/text/fonts';
import type { AssetEntry } from './AssetEntry';
import { installClips } from './clips';
import type { ClipIndex, PictureIndex } from './PictureIndex';
import { resources } from './Resources';

/**
 * Registers all pictures. Their frames are available at once, and each folder of pictures is also
 * an atlas; the pages load when they are first drawn. `read` fetches the clip index.
 */
export function installPictures(
  index: PictureIndex,
  folder = '',
  read?: (file: string) => Promise<ClipIndex>,
): void {
  // Keep the order: a frame's `page` is a position in this array, both here and in the clip index.
  const pages = index.pages.map(
    ({ file, width, height, scale }) =>
      new Texture(folder + file, width, height, scale ?? index.scale),
  );
  const entries: AssetEntry[] = [];
  const atlases = new Map<string, string[]>();
  for (const [path, { page, ...area }] of Object.entries(index.frames)) {
    const load = () => new Frame(path, pages[page] as Texture, area);
    entries.push({ kind: 'frame', path, instant: true, load });
    // 'ui/shop/coin' goes into the atlas 'ui/shop' only, not into 'ui'.
    const parent = path.slice(0, path.lastIndexOf('/'));
    const paths = atlases.get(parent);
    if (paths) paths.push(path);
    else atlases.set(parent, [path]);
  }
  for (const [path, frames] of atlases) {
    const load = () =>
      new Atlas(
        path,
        frames.map((frame) => resources.cached(frame, 'frame') as Frame),
      );
    entries.push({ kind: 'atlas', path, instant: true, load });
  }
  for (const [path, font] of Object.entries(index.fonts)) {
    entries.push({ kind: 'font', path, instant: true, load: () => font });
  }
  resources.install(entries);
  const { clips } = index;
  if (clips && read) installClips(clips.paths, pages, () => read(folder + clips.file));
  // Unlike the atlases, glyphs get their frames right here, so this must stay below `install`:
  // `cached` returns null for a path that isn't registered yet.
  for (const [name, { size, lineHeight, glyphs }] of Object.entries(index.fonts)) {
    const pictures = Object.entries(glyphs).map(
      ([char, { frame, advance }]) =>
        [char, { frame: resources.cached(frame, 'frame') as Frame, advance }] as const,
    );
    defineBitmapFont({ name, size, lineHeight, glyphs: new Map(pictures) });
  }
}
