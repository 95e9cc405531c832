import { adConfig } from '../../assets/adConfig';
import { config, versionManifest } from '../../assets/config';
import { platforms } from '../../assets/platforms';
import {
  type AssetEntry,
  abortAfter,
  clock,
  files,
  installPictures,
  installSounds,
  type PictureIndex,
  PROJECT_MANIFEST,
  resources,
  type SoundIndex,
} from '../../engine';
import { BATTLE_PACK } from '../dataEnum/tables/packs';
import { EventMgr } from './EventMgr';
import { Gone, importLate } from './importLate';
import { initlang } from './LangMap';
import { UpgradeEvent } from './UpgradeEvent';

const LIST_LIMIT_MS = 15_000;

type Module = () => Promise<{ default: unknown }>;

/** `../../assets/ui/prefabs/email/Item.ts` is loaded as `ui/prefabs/email/Item`. */
function entries(kind: AssetEntry['kind'], modules: Record<string, Module>): AssetEntry[] {
  return Object.entries(modules).map(([file, load]) => ({
    kind,
    path: file.slice('../../assets/'.length, -'.ts'.length),
    load: async () => {
      try {
        return (await importLate(load)).default;
      } catch (error) {
        if (error instanceof Gone) clock.between(() => EventMgr.emit(UpgradeEvent.REPLACED));
        throw error;
      }
    },
  }));
}

/** This code may come from an update, while the app around it may be newer by now. */
const ownVersion = () => files.readOwnText('version.manifest') ?? versionManifest;

/** Data supplied by mini-game platforms. Left out of builds for browsers and apps. */
function platformEntries(): AssetEntry[] {
  if (import.meta.env.MODE === 'production' || import.meta.env.MODE === 'phone') return [];
  return Object.entries(platforms).map(([name, given]) => {
    return { kind: 'json', path: `platform/${name}`, load: () => given };
  });
}

/** Registers the assets that are bundled with the code. */
export function installModules(): void {
  const prefabs = import.meta.glob<{ default: unknown }>([
    '../../assets/**/prefabs/**/*.ts',
    '../../assets/fight/riskbgs/*.ts',
  ]);
  resources.install(entries('prefab', prefabs));
  const clips = import.meta.glob<{ default: unknown }>('../../assets/autoAnim/**/*.ts');
  resources.install(entries('clip', clips));
  resources.install([
    { kind: 'json', path: 'config/config', load: () => config },
    { kind: 'json', path: 'ad/adConfig', load: () => adConfig },
    { kind: 'text', path: 'version', load: ownVersion },
    ...platformEntries(),
  ]);
}

async function fetchFile(file: string, options?: RequestInit): Promise<Response> {
  const answer = await fetch(file, options);
  if (!answer.ok) throw new Error(`Can't load ${file}: status ${answer.status}`);
  return answer;
}

const read = async <T>(file: string): Promise<T> => (await fetchFile(file)).json();

/** The list of the game's files. Only updates read it, and they mustn't wait for a silent server. */
const project = (folder: string): AssetEntry => ({
  kind: 'text',
  path: 'project',
  load: async () => {
    const options = { cache: 'no-cache', signal: abortAfter(LIST_LIMIT_MS) } as const;
    return (await fetchFile(`${folder}${PROJECT_MANIFEST}`, options)).text();
  },
});

/** Data tables and texts, each fetched when it is first loaded. */
function dataEntries(folder: string): AssetEntry[] {
  const entry = (kind: AssetEntry['kind'], path: string, ending: string): AssetEntry => ({
    kind,
    path,
    load: async () => (await fetchFile(`${folder}${path}${ending}`)).text(),
  });
  return [
    entry('text', 'data/eData/PackJson', '.txt'),
    entry('text', BATTLE_PACK, '.txt'),
    ...Object.values(initlang).map((name) => entry('json', `data/lang/${name}`, '.json')),
  ];
}

/**
 * Registers the pictures, sounds, fonts and data stored next to the page in `folder`. Also loads
 * the UI kit: without it, there would be no dialog to report a missing file.
 */
export async function installFiles(folder = ''): Promise<void> {
  const [pictures, sounds, { loadFonts }] = await Promise.all([
    read<PictureIndex>(`${folder}pictures.json`),
    read<SoundIndex>(`${folder}sounds.json`),
    import('../../assets/fonts'),
    import('../../assets/ui/kit'),
  ]);
  await loadFonts();
  installPictures(pictures, folder, read);
  installSounds(sounds, folder);
  resources.install([project(folder), ...dataEntries(folder)]);
}
