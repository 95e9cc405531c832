/*
 * Silences audio and closes the UI before the engine restarts.
 */
import { audio, restart } from '../../engine';
import { uiManager } from '../ui/uiManager';

class SDKController {
  /** Loads the whole game anew. */
  restart(): void {
    audio.stopAll();
    uiManager.closeAll();
    // The engine's function, not this method: no recursion.
    restart();
  }
}

export const ChannelSDKClr = new SDKController();
