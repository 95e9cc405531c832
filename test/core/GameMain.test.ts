/*
 * Starts the whole game on a node, with fake assets, a fake host and a manual clock, and checks
 * what it does from there: which screens open, how updates reach controllers and models, the order
 * of work in a frame, the heartbeat and the back key. Opening a screen is replaced by noting its
 * id. Much of the state is shared by the whole program, such as Config, the event manager and the
 * lists of models, so tests must put back what they change. The last test reads the source files
 * instead.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { config } from '../../assets/config';
import {
  EngineEvent,
  engineEvents,
  log,
  MemoryStore,
  Node,
  platform,
  resources,
  ScrollView,
  scene,
  storage,
} from '../../engine';
import { useFakeAssets, useFakeHost, useManualTime } from '../../engine/testing';
import { Config } from '../../src/Config';
import { BaseController } from '../../src/core/BaseController';
import { BaseModel } from '../../src/core/BaseModel';
import { EventMgr } from '../../src/core/EventMgr';
import { installModules } from '../../src/core/resourceIndex';
import { UpgradeEvent } from '../../src/core/UpgradeEvent';
import { MainModel } from '../../src/features/main/main/MainModel';
import { LoginEvent } from '../../src/features/start/login/LoginEvent';
import { LoginModel } from '../../src/features/start/login/LoginModel';
import { GameMain } from '../../src/GameMain';
import { ChannelSDK } from '../../src/platform/sdk/ChannelSDK';
import { ChannelSDKClr } from '../../src/platform/sdk/ChannelSDKClr';
import { protoLib } from '../../src/proto/ProtoLib';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';
import { GameEvent } from '../../src/util/GameEvent';
import { gameUtil } from '../../src/util/gameUtil';
import { installData } from '../data/installData';

const { UILauncher, UIMessage, UIAnnounceMent, UIFirstScreen } = UIID;

let time = useManualTime();
let opened: unknown[] = [];
let main = new Node();

/**
 * Tests call this themselves, since spies, platform and configuration must be in place before the
 * game starts.
 */
function start(): void {
  main = new Node('main');
  main.addComponent(GameMain);
  scene.addChild(main);
}

beforeEach(() => {
  time = useManualTime();
  useFakeAssets();
  useFakeHost();
  storage.use(new MemoryStore());
  installModules();
  installData();
  // Silences the log. Tests that look at errors set their own handler afterwards, and the next
  // test replaces it again here.
  log.info = log.debug = log.error = () => {};
  opened = [];
  // The channel tests write to these fields, and Config outlives a test.
  Object.assign(Config, { HasSDK: false, SDKChannel: 0, SDKAppID: '', SDKSubID: 0 });
  vi.spyOn(uiManager, 'open').mockImplementation((id?: number) => void opened.push(id));
});

afterEach(() => {
  main.destroy();
  vi.restoreAllMocks();
});

test('opens the launcher once configuration and texts are there', () => {
  const events: string[] = [];
  // Reads the version inside the handler, to prove that it is already set when the event is sent.
  EventMgr.once(LoginEvent.LOCAL_CONFIG_INIT, () => events.push(String(Config.LVersion)));
  start();
  // Nothing may open during the start itself, as the configuration is still loading.
  expect(opened).toEqual([]);
  time.step(20);
  expect([opened, events]).toEqual([[UILauncher, UIMessage, UIAnnounceMent], [config.version]]);
  expect([Config.ChannelInt, Config.HasSDK]).toEqual([10, false]);
});

test('a first screen is shown for three seconds', () => {
  platform.miniGame = 'huawei';
  start();
  // The platform is read during the start, so it can be reset at once and doesn't leak into other
  // tests.
  platform.miniGame = '';
  // 2900 ms is just short of the three seconds; the further 200 ms go past them.
  time.step(2900);
  expect(opened).toEqual([UIFirstScreen, UIMessage, UIAnnounceMent]);
  time.step(200);
  expect(opened.at(-1)).toBe(UILauncher);
});

test("a second completed update doesn't register any controller's handlers twice", () => {
  const on = vi.spyOn(EventMgr, 'on');
  // Returns the registrations since the last call and empties the record, so each update is seen
  // separately.
  const registered = () => on.mock.calls.splice(0);
  start();
  // Drops what the start itself has registered.
  registered();
  log.error = vi.fn();
  EventMgr.emit(UpgradeEvent.UPGRADE_FINISH);
  const first = registered();
  EventMgr.emit(UpgradeEvent.UPGRADE_FINISH);
  const second = registered();
  expect(first.length).toBeGreaterThan(0);
  // Registering the same name, handler and target again is accepted. A handler newly created on
  // the second update would not be found here, and its event name would show in the failure.
  const known = ([name, handler, target]: (typeof first)[number]) =>
    first.some((call) => call[0] === name && call[1] === handler && call[2] === target);
  expect(second.filter((call) => !known(call)).map(([name]) => name)).toEqual([]);
  expect(log.error).not.toHaveBeenCalled();
});

test("a failing controller or model doesn't stop the others from starting; models become ready once", () => {
  const calls: string[] = [];
  log.error = (what) => calls.push(String(what));
  const fail = () => {
    throw new Error('broken');
  };
  class Controller extends BaseController {
    initListener = () => void calls.push('listen');
  }
  class Model extends BaseModel {
    override ready = () => void calls.push('ready');
    clearData = () => void calls.push('clear');
  }
  // This flag is shared and may still be set from an earlier start, in which case no model would
  // become ready.
  BaseModel.isReady = false;
  // New controllers and models enter the shared lists by themselves. The first of each pair fails,
  // so the second shows whether the loop went on.
  const made = [new Controller(), new Controller()];
  if (made[0]) made[0].initListener = fail;
  const models = [new Model(), new Model()];
  if (models[0]) models[0].clearData = fail;
  start();
  for (let i = 0; i < 2; i++) EventMgr.emit(UpgradeEvent.UPGRADE_FINISH);
  const round = ['clr error', 'listen', 'model error', 'clear'];
  // Both updates log the two errors and still reach the second controller and model. 'ready' comes
  // only in the first round, after the data was cleared.
  expect(calls).toEqual([...round, 'ready', ...round]);
  // Takes the test's own objects out of the shared lists again, or they would take part in later
  // tests. The models are looked up by identity, not assumed to be at the end.
  BaseController.Controllers.splice(-2);
  for (const model of models) BaseModel.Models.splice(BaseModel.Models.indexOf(model), 1);
});

test('each frame starts with the messages and ends with a single queued call', () => {
  const calls: string[] = [];
  class Mover extends ScrollView {
    override update = () => void calls.push('move');
    override lateUpdate = () => void calls.push('follow');
  }
  start();
  main.addComponent(Mover);
  time.step(20);
  // Forgets the frames that ran during the start, so that exactly one frame is compared.
  calls.length = 0;
  vi.spyOn(protoLib, 'emitProto').mockImplementation(() => void calls.push('messages'));
  for (const name of ['late call', 'later call']) {
    gameUtil.addLaterCallback(() => calls.push(name));
  }
  time.frames();
  // Two calls were queued but only the first has run, which shows that a frame takes one at a
  // time.
  expect(calls).toEqual(['messages', 'move', 'follow', 'late call']);
  // 'later call' is still waiting and would otherwise run in another test.
  gameUtil.clearAllLaterCallBack();
});

test("the main screen's model comes last", () => {
  expect(BaseModel.Models.at(-1)).toBe(MainModel);
});

test('there is a single heartbeat, from the login on and while the connection is open', () => {
  const send = vi.spyOn(protoLib, 'send').mockReturnValue(true);
  // Lets the time pass and returns the heartbeats sent meanwhile, leaving out other messages.
  const beats = (ms: number) => {
    send.mockClear();
    time.step(ms);
    return send.mock.calls.map(([message]) => message.getPid()).filter((id) => id === 10317);
  };
  start();
  EventMgr.emit(GameEvent.NORMAL_WEB_SOCKET_CLOSED);
  EventMgr.emit(GameEvent.SOCKET_CONN_OPEN);
  // An open connection isn't enough: without a login, a full minute passes in silence.
  expect(beats(60000)).toEqual([]);
  EventMgr.emit(LoginEvent.LOGIN_ACCOUNT_SUCCESS);
  LoginModel.ticket = 'ticket';
  // Nothing after 29 s, then two by 60.001 s: the beats come 30 and 60 s after the login. A second
  // timer would give more.
  expect([beats(29000), beats(31001)]).toEqual([[], [10317, 10317]]);
  EventMgr.emit(GameEvent.NORMAL_WEB_SOCKET_CLOSED);
  expect(beats(60000)).toEqual([]);
  EventMgr.emit(GameEvent.SOCKET_CONN_OPEN);
  EventMgr.emit(LoginEvent.LOGIN_ACCOUNT_SUCCESS);
  // After closing, opening and logging in again there are still two beats a minute, not four, so
  // the old timer is gone.
  expect(beats(60001)).toEqual([10317, 10317]);
  EventMgr.emit(GameEvent.NORMAL_WEB_SOCKET_CLOSED);
  LoginModel.clearData();
});

test.each([
  ['99', { HasSDK: false, SDKChannel: 0, SDKAppID: '', SDKSubID: 0 }, 'sdkExit'],
  ['20001', { HasSDK: true, SDKChannel: 5, SDKAppID: '77', SDKSubID: 6 }, 'sdkExit'],
  ['10007', { HasSDK: true, SDKChannel: 5, SDKAppID: '77', SDKSubID: 6 }, 'exit'],
] as const)(
  'channel %s: data from the SDK, and who asks for confirmation after the back key',
  (channel, known, way) => {
    // The app id is given as a number, but Config must hold it as the text '77'.
    vi.spyOn(ChannelSDK, 'getChannel').mockReturnValue(5);
    vi.spyOn(ChannelSDK, 'getAppID').mockReturnValue(77);
    vi.spyOn(ChannelSDK, 'getSubID').mockReturnValue(6);
    const asked: string[] = [];
    for (const name of ['exit', 'sdkExit'] as const) {
      vi.spyOn(ChannelSDKClr, name).mockImplementation(() => void asked.push(name));
    }
    // Replaces the configuration file by a copy with this channel; it must be installed before the
    // start loads it.
    resources.install([
      { kind: 'json', path: 'config/config', load: () => ({ ...config, channel }) },
    ]);
    start();
    time.step(20);
    expect(Config).toMatchObject(known);
    // Other keys must do nothing: if 'a' asked as well, the list would have two entries.
    engineEvents.emit(EngineEvent.KEY_DOWN, 'a');
    engineEvents.emit(EngineEvent.KEY_DOWN, 'Escape');
    expect(asked).toEqual([way]);
  },
);

test('every controller and model is in a file where it will be found', () => {
  // 'features/start/login/LoginModel.ts' fits, for example. A class deriving directly from one of
  // the bases in a file with another kind of name is reported.
  const found = /^(features\/.+(Controller|Ctrl|Clr|Model)|sdk\/ChannelSDKClr)\.ts$/;
  const derived = /^(export )?class \w+ extends (BaseController|BaseModel)\b/m;
  const paths = readdirSync('src', { recursive: true, encoding: 'utf8' });
  // The pattern is written with '/', while Windows returns paths with backslashes.
  const files = paths.map((path) => path.replaceAll(sep, '/'));
  const lost = files.filter(
    (file) =>
      file.endsWith('.ts') &&
      !found.test(file) &&
      derived.test(readFileSync(join('src', file), 'utf8')),
  );
  expect(lost).toEqual([]);
});
