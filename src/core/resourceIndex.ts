import {
  type AssetEntry,
  installPictures,
  installSounds,
  type PictureIndex,
  resources,
  type SoundIndex,
} from '../../engine';

type Module = () => Promise<{ default: unknown }>;

/** `../../assets/ui/prefabs/email/Item.ts` is loaded as `ui/prefabs/email/Item`. */
function entries(kind: AssetEntry['kind'], modules: Record<string, Module>): AssetEntry[] {
  return Object.entries(modules).map(([file, load]) => ({
    kind,
    path: file.slice('../../assets/'.length, -'.ts'.length),
    load: async () => (await load()).default,
  }));
}

/** Makes everything known that comes with the game's code. */
export function installModules(): void {
  const prefabs = import.meta.glob<{ default: unknown }>('../../assets/**/prefabs/**/*.ts');
  resources.install(entries('prefab', prefabs));
}

async function read<T>(file: string): Promise<T> {
  const answer = await fetch(file);
  if (!answer.ok) throw new Error(`Can't load ${file}: status ${answer.status}`);
  return answer.json();
}

/** Makes pictures, sounds and fonts known, which lie beside the page in `folder`. */
export async function installFiles(folder = ''): Promise<void> {
  const [pictures, sounds, { loadFonts }] = await Promise.all([
    read<PictureIndex>(`${folder}pictures.json`),
    read<SoundIndex>(`${folder}sounds.json`),
    import('../../assets/fonts'),
  ]);
  await loadFonts();
  installPictures(pictures, folder);
  installSounds(sounds, folder);
}
