import { pictureSets } from '../../assets/pictures';
import { animations } from '../../assets/pictures/effects';
import { sounds } from '../../assets/sounds';
import {
  AudioClip,
  Clip,
  errorHook,
  installPictures,
  log,
  MemoryStore,
  Node,
  resources,
  scene,
  storage,
} from '../../engine';
import {
  type FakeAssets,
  type FakeHost,
  type ManualTime,
  useFakeAssets,
  useFakeHost,
  useManualTime,
} from '../../engine/testing';
import { installModules } from '../../src/core/resourceIndex';
import { GameMain } from '../../src/GameMain';
import { installData } from '../data/installData';

/** Pictures have their size, but no content. */
function installEmpty(): void {
  const pictures = pictureSets.flat().flatMap((set) => Object.entries(set));
  const frames = pictures.map(([path, { width, height }], page) => {
    const area = { x: 0, y: 0, w: width, h: height, left: 0, top: 0, width, height };
    return [path, { page, ...area }] as const;
  });
  installPictures({
    ...{ version: '', scale: 1, fonts: {} },
    pages: pictures.map(([file, { width, height }]) => ({ file, width, height })),
    frames: Object.fromEntries(frames),
  });
}

/** Effects take their time, but show nothing. */
function installEffects(): void {
  resources.install(
    Object.entries(animations).map(([path, { rate, frames }]) => {
      const name = path.slice(path.lastIndexOf('/') + 1);
      const clip = new Clip({ name, rate, frames: Array<null>(frames).fill(null) });
      return { kind: 'clip', path, load: () => clip };
    }),
  );
}

/** Sounds last a second. */
function installSounds(): void {
  resources.install(
    Object.keys(sounds).map((path) => {
      return { kind: 'audio', path, load: () => new AudioClip(path, path, 1) };
    }),
  );
}

const PICTURE_OR_SOUND = /^(ui\/(atlas|icons|images)|fight|audios)\//;

/** The loader takes a path without a file as an address, which reveals undrawn pictures. */
function reportMissing(assets: FakeAssets, errors: unknown[]): void {
  const { readUrl } = assets;
  assets.readUrl = (address, answer) => {
    if (PICTURE_OR_SOUND.test(address)) errors.push(new Error(`There is no '${address}'`));
    readUrl.call(assets, address, answer);
  };
}

export interface Client {
  readonly time: ManualTime;
  /** Errors that no caller could catch. */
  readonly errors: unknown[];
  /** Errors that were only logged to the console. */
  readonly complaints: string[];
  readonly assets: FakeAssets;
  readonly host: FakeHost;
}

interface Device {
  /** What earlier sessions have stored. */
  store?: MemoryStore;
  /** Ms since 1970. */
  now?: number;
}

/** Everything that the client plays with, without a screen and in manual time. */
export async function prepareClient({ store, now }: Device = {}): Promise<Client> {
  const time = useManualTime(now);
  const errors: unknown[] = [];
  errorHook.handle = (error) => errors.push(error);
  const complaints: string[] = [];
  const error = (...said: unknown[]) => void complaints.push(said.join(' ').trim());
  Object.assign(log, { info() {}, debug() {}, warn() {}, error });
  const assets = useFakeAssets();
  reportMissing(assets, errors);
  const host = useFakeHost();
  storage.use(store ?? new MemoryStore());
  installModules();
  installData();
  installEmpty();
  installEffects();
  installSounds();
  await assets.readAhead();
  return { time, errors, complaints, assets, host };
}

/** The whole client, from its launcher on. */
export async function startClient(device: Device = {}): Promise<Client> {
  const client = await prepareClient(device);
  const main = new Node('main');
  main.addComponent(GameMain);
  scene.addChild(main);
  return client;
}
