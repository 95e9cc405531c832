/*
 * Checks the bookkeeping of sounds by stepping time by hand: when they end, which of them call
 * back, and where they continue after a pause. The first tests run without an output, which shows
 * that ends are timed by the clock and not by the device. Later ones plug in a Recorder and
 * compare the list of what it was told to play. The last two put the real browser output on top of
 * a stubbed AudioContext.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { AudioClip, type AudioOutput, audio, clock } from '../../engine';
import { webAudio } from '../../engine/platform/webAudio';
import { useManualTime } from '../../engine/testing';

const time = useManualTime();
const jingle = new AudioClip('audios/sound/jingle', 'jingle.ogg', 1.5);
const tune = new AudioClip('audios/music/main', 'main.ogg', 10);
let ended: string[] = [];

beforeEach(() => {
  // `audio` is shared by all tests, so the output and the sounds of the previous one have to go
  // first.
  audio.use(null);
  audio.stopAll();
  ended = [];
});

/**
 * Returns the id it was given, so that it can wrap the call that starts a sound.
 */
function note(id: number, name: string): number {
  audio.onEnd(id, () => ended.push(name));
  return id;
}

test('effects play simultaneously, end by themselves, and only then call back', () => {
  const first = note(audio.playEffect(jingle), 'first');
  time.step(500);
  const second = note(audio.playEffect(jingle), 'second');
  const stopped = note(audio.playEffect(jingle), 'stopped');
  const endless = note(audio.playEffect(jingle, true), 'endless');
  expect(new Set([first, second, stopped, endless]).size).toBe(4);
  expect(first).toBeGreaterThan(0);
  audio.stop(stopped);
  // At 1501 ms the first effect is past its 1500, while the second, begun at 500, lasts until
  // 2000.
  time.step(1001);
  expect([ended, audio.isPlaying(first), audio.isPlaying(second)]).toEqual([
    ['first'],
    false,
    true,
  ]);
  time.step(5000);
  // The stopped effect never calls back, and neither does the looping one, which has no end. Once
  // a sound has ended, its duration reads 0.
  expect(ended).toEqual(['first', 'second']);
  expect([audio.isPlaying(endless), audio.duration(endless), audio.duration(first)]).toEqual([
    true,
    1.5,
    0,
  ]);
});

test('there is a single music track; pausing keeps its position and delays its end', () => {
  const effect = audio.playEffect(jingle, true);
  const old = note(audio.playMusic(tune, false), 'old');
  // Starting a track replaces the one before it, whose callback is then never run.
  const music = note(audio.playMusic(tune, false), 'music');
  expect([audio.isPlaying(old), audio.isPlaying(music)]).toEqual([false, true]);
  time.step(9000);
  audio.pauseMusic();
  time.step(60000);
  expect([ended, audio.isPlaying(music), audio.isPlaying(effect)]).toEqual([[], false, true]);
  audio.resumeMusic();
  // 9000 ms were played before the pause, so 1000 remain however long it lasted: 900 more is too
  // early, and another 200 is enough.
  time.step(900);
  expect([ended, audio.isPlaying(music)]).toEqual([[], true]);
  time.step(200);
  expect(ended).toEqual(['music']);
  // Resuming must not bring back a track that has ended.
  audio.resumeMusic();
  expect(audio.isPlaying(music)).toBe(false);
});

/** Records what would be heard. */
class Recorder implements AudioOutput {
  heard: string[] = [];
  /**
   * Does nothing until `whenAllowed` replaces it; a test then calls it in place of the first
   * touch.
   */
  allow = (): void => {};

  async prepare(clip: AudioClip): Promise<AudioClip> {
    return clip;
  }

  start(clip: AudioClip, _loop: boolean, volume: number, from: number) {
    this.heard.push(`${clip.address} ${volume} from ${from}`);
    return {
      setVolume: (value: number) => this.heard.push(`${clip.address} ${value}`),
      stop: () => this.heard.push(`${clip.address} stop`),
    };
  }

  whenAllowed(run: () => void): void {
    this.allow = run;
  }
}

test('sounds started before the first touch begin with it, and play at full length', () => {
  const output = new Recorder();
  audio.use(output);
  note(audio.playMusic(tune), 'music');
  note(audio.playEffect(jingle), 'effect');
  audio.stop(audio.playEffect(jingle));
  // Longer than both clips together, yet neither ends, because their time begins only when sound
  // is allowed.
  time.step(20000);
  expect([output.heard, ended]).toEqual([[], []]);
  output.allow();
  // The effect that was stopped while waiting isn't started at all.
  expect(output.heard).toEqual(['main.ogg 1 from 0', 'jingle.ogg 1 from 0']);
  time.step(1400);
  expect(ended).toEqual([]);
  time.step(200);
  expect(ended).toEqual(['effect']);
});

test('volume changes affect current and later sounds; at 0, sounds still end', () => {
  const output = new Recorder();
  audio.use(output);
  output.allow();
  audio.playMusic(tune);
  audio.musicVolume = 0;
  audio.effectsVolume = 0;
  note(audio.playEffect(jingle), 'silent');
  time.step(2000);
  audio.pauseMusic();
  audio.musicVolume = 1;
  audio.resumeMusic();
  audio.effectsVolume = 1;
  expect(ended).toEqual(['silent']);
  // The effects volume leaves no entry, as no effect is playing when it changes. Nor does the
  // music volume set during the pause; it shows in the restart, which is at second 2 because
  // silent music moves on as well.
  expect(output.heard).toEqual([
    'main.ogg 1 from 0',
    'main.ogg 0',
    'jingle.ogg 0 from 0',
    'jingle.ogg stop',
    'main.ogg stop',
    'main.ogg 1 from 2',
  ]);
});

test('the game is silent while hidden, then continues where it was', () => {
  const output = new Recorder();
  audio.use(output);
  output.allow();
  audio.playMusic(tune);
  note(audio.playEffect(jingle), 'effect');
  time.step(500);
  time.hidden = true;
  note(audio.playEffect(jingle), 'new');
  audio.stop(audio.playEffect(jingle));
  time.step(60_000);
  // `splice` empties the list while returning it, so the next check sees only what happens after
  // the game is shown.
  expect([output.heard.splice(0), ended]).toEqual([
    ['main.ogg 1 from 0', 'jingle.ogg 1 from 0', 'main.ogg stop', 'jingle.ogg stop'],
    [],
  ]);
  time.hidden = false;
  // What was playing continues at 0.5 seconds, and the effect requested while hidden begins now.
  expect(output.heard).toEqual([
    'main.ogg 1 from 0.5',
    'jingle.ogg 1 from 0.5',
    'jingle.ogg 1 from 0',
  ]);
  time.step(1001);
  // The first effect had 1000 ms left, the new one still has about 500.
  expect(ended).toEqual(['effect']);
});

test('what is at its end while the game is being hidden, its timer late, ends when it is shown', () => {
  const output = new Recorder();
  audio.use(output);
  output.allow();
  note(audio.playEffect(jingle), 'effect');
  time.step(1499);
  // Makes the clock read 1502 ms into an effect of 1500 whose timer hasn't run yet. The position
  // must be capped at 1.5, or playback would be asked to start beyond the end.
  const late = vi.spyOn(clock, 'precise').mockReturnValue(clock.precise() + 3);
  time.hidden = true;
  late.mockRestore();
  time.hidden = false;
  expect(output.heard.at(-1)).toBe('jingle.ogg 1 from 1.5');
  time.step(1);
  expect(ended).toEqual(['effect']);
});

test('asks the browser for sound until it agrees, and again if the sound is taken away', async () => {
  let consents = false;
  const waiting: (() => void)[] = [];
  class Context {
    state = 'suspended';
    constructor() {
      contexts.push(this);
    }
    async resume(): Promise<void> {
      // Like a browser that waits for a gesture: the promise stays pending until a press with
      // consent releases it.
      if (!consents) await new Promise<void>((resolve) => waiting.push(resolve));
      this.state = 'running';
    }
  }
  const contexts: Context[] = [];
  vi.stubGlobal('AudioContext', Context);
  vi.stubGlobal('window', new EventTarget());
  onTestFinished(() => void vi.unstubAllGlobals());
  const press = async (name: string, isConsent: boolean) => {
    consents = isConsent;
    window.dispatchEvent(new Event(name));
    if (isConsent) for (const go of waiting.splice(0)) go();
    // Lets the promise callbacks run before the test looks at the result.
    await new Promise(setImmediate);
  };
  const run = vi.fn();
  webAudio()?.whenAllowed(run);
  await press('keydown', false);
  expect(run).not.toHaveBeenCalled();
  await press('touchend', true);
  await press('pointerup', true);
  const [context] = contexts;
  Object.assign(context ?? {}, { state: 'interrupted' });
  await press('touchend', true);
  // The callback runs once in total, although sound was granted twice; the second grant only
  // revives the context.
  expect([run.mock.calls.length, context?.state]).toEqual([1, 'running']);
});

test('without a sound device, the game continues in silence', () => {
  const refuse = () => {
    throw new Error('There is no device');
  };
  vi.stubGlobal('AudioContext', refuse);
  onTestFinished(() => void vi.unstubAllGlobals());
  // Creating the context throws, and null comes back instead of the error; `audio.use` accepts
  // null as no output.
  expect(webAudio()).toBeNull();
});
