/*
 * Runs the audio manager on a node in the scene, with fake assets and a clock that moves only when
 * a test steps it. Each test begins with an empty store, a new manager and some clips already
 * loaded, while two others take 100 and 200 ms to arrive. The tests compare playback ids, which
 * count up by one, so the id after a known one tells whether something else has started.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { AudioClip, audio, Button, MemoryStore, Node, scene, storage } from '../../engine';
import { useFakeAssets, useManualTime } from '../../engine/testing';
import { tapNode } from '../../engine/testing/touch';
import { AudioMgr, AudioType } from '../../src/core/AudioMgr';
import { EventMgr } from '../../src/core/EventMgr';
import { PlatformEvent } from '../../src/core/PlatformEvent';
import { resLoader } from '../../src/core/resLoader';

const time = useManualTime();
const { Music, Sound } = AudioType;
let store = new MemoryStore();
let root = new Node('launch');

/** Still loading, and for how long. */
const LATE = { 'audios/music/garden': 100, 'audios/sound/jingle': 200 };
const PATHS = ['audios/music/main', 'audios/music/fight', 'audios/sound/click', 'audios/sound/7'];

/**
 * Destroying the old root first leaves a single manager in the scene. Called again within a test,
 * this acts as a restart that keeps the store.
 */
function start(): void {
  root.destroy();
  root = new Node('launch');
  root.setSize(720, 1280);
  root.addComponent(AudioMgr);
  scene.addChild(root);
}

beforeEach(() => {
  audio.stopAll();
  store = new MemoryStore();
  storage.use(store);
  const assets = useFakeAssets();
  for (const path of PATHS) assets.add('audio', path, new AudioClip(path, '', 2));
  for (const [path, delay] of Object.entries(LATE)) {
    assets.add('audio', path, new AudioClip(path, '', 3));
    assets.delays[path] = delay;
  }
  start();
  // The main music is left out, so that asking for it before it is loaded can be tested.
  resLoader.loadArray(PATHS.slice(1), 'audio');
  time.step(10);
});

test('only loaded sounds play, whether given by id or by path', () => {
  expect(AudioMgr.playSound(7)).toBeGreaterThan(0);
  expect(AudioMgr.playSound('audios/sound/click')).toBeGreaterThan(0);
  expect([AudioMgr.playSound('none'), AudioMgr.playMusic('main')]).toEqual([null, null]);
});

test('the setting for each type is saved', () => {
  expect([...store.items]).toEqual([
    ['Audio_Music', 'true'],
    ['Audio_Sound', 'true'],
  ]);
  AudioMgr.setEnabled(Sound, false);
  start();
  expect([AudioMgr.isEnabled(Music), AudioMgr.isEnabled(Sound)]).toEqual([true, false]);
  expect([audio.musicVolume, audio.effectsVolume]).toEqual([1, 0]);
  // Switching sounds off only sets their volume to 0: they still start and return an id.
  expect(AudioMgr.playSound(7)).toBeGreaterThan(0);
});

test('music that is switched back on continues, or else the main music plays', () => {
  const id = AudioMgr.playMusic('fight') ?? 0;
  AudioMgr.setEnabled(Music, false);
  expect(audio.isPlaying(id)).toBe(false);
  AudioMgr.setEnabled(Music, true);
  expect(audio.isPlaying(id)).toBe(true);
  AudioMgr.stopMusic();
  // After stopMusic there is nothing to continue, so the main music is requested. It isn't loaded
  // yet, hence the step before the check.
  AudioMgr.setEnabled(Music, true);
  time.step(10);
  expect([audio.isPlaying(id), audio.isPlaying(id + 1)]).toEqual([false, true]);
});

test.each<[string, () => void, string]>([
  ['nothing else', () => {}, 'garden'],
  ['the music of a battle', () => AudioMgr.loadMusic('fight'), 'fight'],
  ['a sound instead', () => AudioMgr.loadJingle('jingle'), 'jingle'],
  ['silence', () => AudioMgr.stopMusic(), ''],
])(
  'music that arrives late, after %s was requested, plays only if it is still wanted',
  (_, then, heard) => {
    // These spies still call the real methods; they only record which clips are started.
    const playMusic = vi.spyOn(audio, 'playMusic');
    const playEffect = vi.spyOn(audio, 'playEffect');
    onTestFinished(() => void vi.restoreAllMocks());
    AudioMgr.playMusic('fight');
    AudioMgr.loadMusic('garden');
    // After 50 ms, 'garden' is still halfway through its 100 ms, so the next request comes before
    // it arrives.
    time.step(50);
    // Forgets that 'fight' was started above, so that only what starts from here on is compared.
    playMusic.mockClear();
    then();
    time.step(500);
    // Both ways of playing are counted, so a stray 'garden' would show up as 'garden,jingle'.
    const played = [...playMusic.mock.calls, ...playEffect.mock.calls].map(([{ path }]) => path);
    expect(played.map((path) => path.replace(/.*\//, '')).join()).toBe(heard);
  },
);

test('a video silences the game; afterwards, the last music starts over', () => {
  const id = AudioMgr.playMusic('fight') ?? 0;
  EventMgr.emit(PlatformEvent.ON_HIDE);
  expect([audio.isPlaying(id), AudioMgr.playSound(7)]).toEqual([false, null]);
  EventMgr.emit(PlatformEvent.ON_SHOW);
  // The sound refused while hidden took no id, so the restarted music has the very next one.
  expect(audio.isPlaying(id + 1)).toBe(true);
});

test('a mutex sound stops the previous one once it has started', () => {
  const first = AudioMgr.playMutexSound(7) ?? 0;
  // A sound that can't start returns null and must leave the current one playing.
  expect([AudioMgr.playMutexSound('none'), audio.isPlaying(first)]).toEqual([null, true]);
  const second = AudioMgr.playMutexSound('click') ?? 0;
  expect([audio.isPlaying(first), audio.isPlaying(second)]).toEqual([false, true]);
});

test('touching a button clicks', () => {
  const [plain, button] = [new Node('plain'), new Node('button')];
  for (const node of [plain, button]) {
    node.setSize(50, 50);
    root.addChild(node);
  }
  // The nodes are 50 wide and 100 apart, so a tap can't hit both.
  plain.setPosition(100, 0);
  button.addComponent(Button);
  time.frames(1);
  const id = AudioMgr.playSound(7) ?? 0;
  tapNode(plain);
  tapNode(button);
  // The sound just played gives the reference id. The button's click is the next one; a click from
  // the plain node, too, would also have made id + 2 play.
  expect([audio.isPlaying(id + 1), audio.isPlaying(id + 2)]).toEqual([true, false]);
});
