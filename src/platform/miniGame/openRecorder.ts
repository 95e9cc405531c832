/*
 * Attaches handlers to the runtime's recorder before handing it to the caller, who controls it
 * from then on. Each event is logged and emitted on the bus without its data; only `stopped`
 * receives the result of a recording.
 */
import { type EventName, log, platform } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { PlatformEvent } from '../../core/PlatformEvent';
import { fromOutside, type Recorder, type Runtime } from './runtime';

/**
 * Opens the platform's screen recorder, whose events go to the bus. `stopped` gets the path of the
 * recording.
 */
export function openRecorder(
  runtime: Runtime,
  stopped: (result?: { videoPath?: string }) => void,
): Recorder | undefined {
  const recorder = runtime.getRecorderManager?.();
  if (!recorder) {
    log.error(`platform ${platform.name} not support recorder`);
    return undefined;
  }
  const tell = (event: EventName<[]>) =>
    fromOutside((result: unknown) => {
      log.info(event, result);
      EventMgr.emit(event);
    });
  recorder.onStart(tell(PlatformEvent.ON_RECORD_START));
  recorder.onPause(tell(PlatformEvent.ON_RECORD_PAUSE));
  recorder.onResume(tell(PlatformEvent.ON_RECORD_RESUME));
  recorder.onError(tell(PlatformEvent.ON_RECORD_ERROR));
  recorder.onStop((result) => {
    // Called before the event is emitted, so that listeners find whatever `stopped` has stored
    // about the recording.
    stopped(result);
    tell(PlatformEvent.ON_RECORD_STOP)(result);
  });
  return recorder;
}
