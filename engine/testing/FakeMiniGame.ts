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

/** How an operation is answered. A failure may also carry a code. */
type MiniGameAnswer = 'never' | { success: unknown } | { fail: unknown; code?: number };

/** The global names under which each platform offers its API. */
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
 * An in-memory runtime of a mini-game platform. It supports the operations of all platforms,
 * records calls, and answers on a later step as set in `answers`, by default with success.
 */
export class FakeMiniGame {
  readonly calls: (readonly [operation: string, request: Request])[] = [];
  readonly answers: Record<string, MiniGameAnswer> = {};
  /** Ms until an answer arrives. */
  delay = 0;
  /** Whether videos and banners also return promises. */
  promises = true;
  readonly videos: FakeAd[] = [];
  readonly banners: FakeAd[] = [];
  readonly buttons: FakeButton[] = [];
  /** Messages sent to the open data context. */
  readonly messages: unknown[] = [];
  readonly files = new Map<string, string>();
  /** The platform's update manager: `emit('UpdateReady')`. */
  readonly updates = source('CheckForUpdate', 'UpdateReady', 'UpdateFailed');
  /** The platform's screen recorder: `emit('Stop', { videoPath })`. */
  readonly recorder = source('Start', 'Pause', 'Resume', 'Stop', 'Error');
  /** Called with each operation before it is answered. */
  asked: ((operation: string) => void) | null = null;
  launch: { scene: number; query: unknown } = { scene: 1001, query: {} };
  /** The object that the game calls. Tests can delete what an old version lacks. */
  readonly runtime: Record<string, unknown>;

  /** The player logged in to the platform. */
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

  /** What the platform draws on behalf of the game, which can't read the player's friends. */
  readonly openData = {
    canvas: { width: 600, height: 800 } as object,
    /** Draws in response to a message. */
    told: null as ((message: object) => void) | null,
    postMessage: ({ message }: { message: object }): void => {
      this.messages.push(message);
      this.openData.told?.(message);
    },
  };

  /** The requests of an operation since the last call. */
  requests(operation: string): Request[] {
    const found = this.calls.filter(([name]) => name === operation);
    for (const call of found) this.calls.splice(this.calls.indexOf(call), 1);
    return found.map(([, request]) => request);
  }

  /** Through callbacks or the return value, depending on the platform. */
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
    // Not a real promise, which would resolve in its own time.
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

/** A WebSocket with the API of mini-games. */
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

/** Replaces the runtime of this platform and removes all others. */
export function useFakeMiniGame(platform: string, fake = new FakeMiniGame()): FakeMiniGame {
  const globals = globalThis as Record<string, unknown>;
  for (const name of Object.values(GLOBALS).flat()) delete globals[name];
  for (const name of GLOBALS[platform] ?? []) globals[name] = fake.runtime;
  return fake;
}
