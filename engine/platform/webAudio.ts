/*
 * Plays clips through the Web Audio API, with one context shared by the clips. `prepare` stores
 * the decoded sound in `clip.data`, which `start` takes as its buffer, so a clip must be prepared
 * before it is started. Browsers may hold a context suspended until the user acts, which is why
 * `whenAllowed` ties the resuming to gestures.
 */
import { EngineEvent, engineEvents } from '../core/Emitter';
import { log } from '../core/errors';
import type { AudioClip } from './AudioClip';
import type { AudioOutput, Voice } from './audio';

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const;

function openContext(): AudioContext | null {
  if (typeof AudioContext === 'undefined') return null;
  try {
    return new AudioContext();
  } catch (error) {
    log.warn('Sound is not available', error);
    return null;
  }
}

/** Plays clips in a browser. Null if audio isn't available. */
export function webAudio(): AudioOutput | null {
  const context = openContext();
  if (!context) return null;
  return {
    async prepare(clip) {
      const response = await fetch(clip.address);
      if (!response.ok) throw new Error(`status ${response.status}`);
      clip.data = await context.decodeAudioData(await response.arrayBuffer());
      return clip;
    },
    start: (clip, loop, volume, from) => startVoice(context, clip, loop, volume, from),
    whenAllowed(run) {
      let allowed = false;
      const begin = () => {
        // Several gestures may each have a resume pending; the flag lets `run` happen only once.
        if (!allowed) run();
        allowed = true;
      };
      // Not every key press counts as consent, and a phone call suspends the audio: ask again on
      // each touch.
      const ask = () => {
        if (!allowed || context.state !== 'running') context.resume().then(begin, () => {});
      };
      // Listening in the capture phase sees the gesture even if an element further down stops its
      // propagation.
      for (const name of GESTURES) window.addEventListener(name, ask, true);
      engineEvents.on(EngineEvent.SHOWN, ask);
    },
  };
}

function startVoice(
  context: AudioContext,
  clip: AudioClip,
  loop: boolean,
  volume: number,
  from: number,
): Voice {
  const gain = context.createGain();
  gain.gain.value = volume;
  gain.connect(context.destination);
  const source = context.createBufferSource();
  source.buffer = clip.data as AudioBuffer | null;
  source.loop = loop;
  source.connect(gain);
  source.loopStart = clip.lead;
  source.loopEnd = clip.lead + clip.duration;
  // With a lead of 0.05, a duration of 2 and `from` 0.5, playback begins at 0.55 and lasts 1.5
  // seconds. A loop gets no length, as that would end it.
  source.start(0, clip.lead + from, loop ? undefined : clip.duration - from);
  return {
    setVolume(value) {
      gain.gain.value = value;
    },
    stop() {
      source.stop();
      gain.disconnect();
    },
  };
}
