import { pictureSets } from '../../assets/pictures';
import {
  errorHook,
  Frame,
  log,
  MemoryStore,
  Node,
  resources,
  scene,
  storage,
  Texture,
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

/** Pictures have their size, and nothing on them. */
function installPictures(): void {
  const pictures = pictureSets.flat().flatMap((set) => Object.entries(set));
  resources.install(
    pictures.map(([path, { width, height }]) => {
      const frame = Frame.of(new Texture(path, width, height));
      return { kind: 'frame', path, instant: true, load: () => frame };
    }),
  );
}

export interface Client {
  readonly time: ManualTime;
  /** What went wrong where no caller could catch it. */
  readonly errors: unknown[];
  readonly assets: FakeAssets;
  readonly host: FakeHost;
}

interface Device {
  /** What earlier runs have stored. */
  store?: MemoryStore;
  /** Ms since 1970. */
  now?: number;
}

/** The whole client, headless: with all its views, data and texts, on manual time. */
export async function startClient({ store, now }: Device = {}): Promise<Client> {
  const time = useManualTime(now);
  const errors: unknown[] = [];
  errorHook.handle = (error) => errors.push(error);
  Object.assign(log, { info() {}, debug() {}, warn() {}, error() {} });
  const assets = useFakeAssets();
  const host = useFakeHost();
  storage.use(store ?? new MemoryStore());
  installModules();
  installData();
  installPictures();
  await assets.readAhead();
  const main = new Node('main');
  main.addComponent(GameMain);
  scene.addChild(main);
  return { time, errors, assets, host };
}
