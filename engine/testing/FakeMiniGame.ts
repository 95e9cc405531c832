import { clock } from '../core/clock';
import { sockets } from '../platform/sockets';
import { type ButtonOptions, FakeAd, FakeButton, type Handler, source } from './miniGameParts';

export { FakeButton };

interface Request {
  success?(result: unknown): void;
  fail?(error: unknown, code?: number): void;
  complete?(): void;
  readonly [option: string]: unknown;
}

/** What an operation answers. A failure may have a number besides. */
type MiniGameAnswer = 'never' | { success: unknown } | { fail: unknown; code?: number };

/** The global names under which each platform offers its operations. */
const GLOBALS: Readonly<Record<string, readonly string[]>> = {
  wechat: ['wx'],
  qq: ['qq'],
  bytedance: ['tt'],
  huawei: ['hbs'],
  mi: ['qg'],
  meizu: ['mz', 'qg'],
  oppo: ['qg'],
  vivo: ['qg'],
};

/**
 * The runtime of a mini-game platform in memory. It knows the operations of all platforms, notes who calls
 * them, and answers on a later step with what `answers` holds, else with a success.
 */
export class FakeMiniGame {
  readonly calls: (readonly [operation: string, request: Request])[] = [];
  readonly answers: Record<string, MiniGameAnswer> = {};
  /** Ms until an answer comes. */
  delay = 0;
  /** Whether videos and banners answer by promises, too. */
  promises = true;
  readonly videos: FakeAd[] = [];
  readonly banners: FakeAd[] = [];
  readonly buttons: FakeButton[] = [];
  /** What the open data context was told. */
  readonly messages: unknown[] = [];
  readonly files = new Map<string, string>();
  /** New versions of the game: `emit('UpdateReady')`. */
  readonly updates = source('CheckForUpdate', 'UpdateReady', 'UpdateFailed');
  /** Recordings of the screen: `emit('Stop', { videoPath })`. */
  readonly recorder = source('Start', 'Pause', 'Resume', 'Stop', 'Error');
  /** Hears of each operation before it is answered. */
  asked: ((operation: string) => void) | null = null;
  launch: { scene: number; query: unknown } = { scene: 1001, query: {} };
  /** The object that the game calls. A test takes away what an old version lacks. */
  readonly runtime: Record<string, unknown>;

  /** The player who is logged in to the platform. */
  constructor(readonly player = 'Rose') {
    const token = `token-of-${player}`;
    const results: Readonly<Record<string, unknown>> = {
      login: { code: token, token, data: { token, session: token, appAccountId: player } },
      gameLoginWithReal: { playerId: player, sign: token },
      getSetting: { authSetting: {} },
      getUserInfo: { userInfo: { nickName: player } },
      getUserInteractiveStorage: { encryptedData: 'sealed', iv: 'seal' },
      getPlayerExtraInfo: { isAdult: true },
      submitPlayerEvent: { transactionId: 'event-1' },
      showModal: { confirm: true },
    };
    const others = ['setKeepScreenOn', 'showShareMenu', 'hideShareMenu', 'shareAppMessage', 'pay'];
    others.push('requestMidasPayment', 'requestGamePayment', 'hwPay', 'navigateToMiniGame');
    const asked = [...Object.keys(results), ...others].map((name) => [
      name,
      (request: Request = {}) => this.answer(name, request, results[name]),
    ]);
    const system = { brand: 'Garden', model: 'Phone 5', platformVersionCode: 1103 };
    const add = (ads: FakeAd[], kind: 'Video' | 'Banner', unit: unknown) => {
      const ad = new FakeAd(this, kind, unit);
      ads.push(ad);
      return ad;
    };
    this.runtime = {
      ...Object.fromEntries(asked),
      getSystemInfoSync: () => ({ ...system, minPlatformVersion: 1103 }),
      getGamePlatformVersion: () => 1103,
      getGamePackageName: () => 'garden.guard',
      getLaunchOptionsSync: () => this.launch,
      createRewardedVideoAd: (unit: unknown) => add(this.videos, 'Video', unit),
      createBannerAd: (unit: unknown) => add(this.banners, 'Banner', unit),
      createUserInfoButton: (options: ButtonOptions) => {
        const button = new FakeButton(options, player);
        this.buttons.push(button);
        this.note('createUserInfoButton', { ...options });
        return button;
      },
      connectSocket: ({ url }: { url: string }) => openTask(url),
      getUpdateManager: () => ({
        ...this.updates.listeners,
        applyUpdate: () => this.note('applyUpdate', {}),
      }),
      getRecorderManager: () => ({
        ...this.recorder.listeners,
        start: (options: Request) => this.note('start', options),
      }),
      onShareAppMessage: (provider: unknown) => this.note('onShareAppMessage', { provider }),
      getOpenDataContext: () => this.openData,
      ...this.fileOperations(),
    };
  }

  /** What the platform draws for the game, which may not see the player's friends. */
  readonly openData = {
    canvas: { width: 600, height: 800 } as object,
    /** Draws on it. */
    told: null as ((message: object) => void) | null,
    postMessage: ({ message }: { message: object }): void => {
      this.messages.push(message);
      this.openData.told?.(message);
    },
  };

  /** The requests of an operation since the last look. */
  requests(operation: string): Request[] {
    const found = this.calls.filter(([name]) => name === operation);
    for (const call of found) this.calls.splice(this.calls.indexOf(call), 1);
    return found.map(([, request]) => request);
  }

  /** By callbacks or by what it returns, as each platform likes it. */
  answer(operation: string, request: Request, usual?: unknown): PromiseLike<unknown> {
    this.note(operation, request);
    const answer = this.answers[operation] ?? { success: usual };
    const told: [success?: Handler | null, fail?: Handler | null] = [];
    if (answer !== 'never') {
      clock.after(this.delay, () => {
        if ('fail' in answer) {
          request.fail?.(answer.fail, answer.code);
          told[1]?.(answer.fail);
        } else {
          request.success?.(answer.success);
          told[0]?.(answer.success);
        }
        request.complete?.();
      });
    }
    // No real promise, which would take its own time.
    return {
      // biome-ignore lint/suspicious/noThenProperty: it stands for a promise
      then(success, fail) {
        told.push(success as Handler, fail as Handler);
        return this as PromiseLike<never>;
      },
    };
  }

  private note(operation: string, request: Request): void {
    this.calls.push([operation, request]);
    this.asked?.(operation);
  }

  private fileOperations() {
    const { files } = this;
    const read = (path: string): string => {
      const text = files.get(path);
      if (text === undefined) throw new Error(`No file '${path}'`);
      return text;
    };
    return {
      env: { USER_DATA_PATH: '/user' },
      getFileSystemManager: () => ({
        readFileSync: read,
        writeFileSync: (path: string, text: string) => void files.set(path, text),
      }),
      accessFile: (request: Request & { uri: string }) =>
        files.has(request.uri) ? request.success?.({}) : request.fail?.('no file', 300),
      readFile: (request: Request & { uri: string }) =>
        request.success?.({ text: read(request.uri) }),
      writeFileSync: ({ uri, text }: { uri: string; text: string }) => void files.set(uri, text),
    };
  }
}

/** A web socket as mini-games see it. */
function openTask(url: string) {
  const socket = sockets.open(url);
  socket.binaryType = 'arraybuffer';
  return {
    onOpen: (handler: Handler) => {
      socket.onopen = handler;
    },
    onMessage: (handler: Handler) => {
      socket.onmessage = handler;
    },
    onError: (handler: Handler) => {
      socket.onerror = handler;
    },
    onClose: (handler: Handler) => {
      socket.onclose = ({ code, reason }) => handler({ code, reason });
    },
    send: ({ data }: { data: ArrayBuffer }) => socket.send(data),
    close: ({ complete }: { complete?: Handler }) => {
      socket.close();
      complete?.();
    },
  };
}

/** Stands in for the runtime of this platform, and for no other. */
export function useFakeMiniGame(platform: string, fake = new FakeMiniGame()): FakeMiniGame {
  const globals = globalThis as Record<string, unknown>;
  for (const name of Object.values(GLOBALS).flat()) delete globals[name];
  for (const name of GLOBALS[platform] ?? []) globals[name] = fake.runtime;
  return fake;
}
