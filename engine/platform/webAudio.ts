import { raise } from '../core/errors';
import type { AudioClip } from './AudioClip';
import type { AudioOutput, Voice } from './audio';

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const;

/** Plays clips in a browser. */
export function webAudio(): AudioOutput {
  const context = new AudioContext();
  return {
    async prepare(clip) {
      const response = await fetch(clip.address);
      if (!response.ok) throw new Error(`status ${response.status}`);
      clip.data = await context.decodeAudioData(await response.arrayBuffer());
      return clip;
    },
    start: (clip, loop, volume, from) => startVoice(context, clip, loop, volume, from),
    whenAllowed(run) {
      const allow = () => {
        for (const name of GESTURES) window.removeEventListener(name, allow, true);
        context.resume().then(run, raise);
      };
      for (const name of GESTURES) window.addEventListener(name, allow, true);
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
  source.start(0, from);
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
