import { platform } from '../engine';
import { version } from './version';

const { MODE, VITE_SERVICE = '' } = import.meta.env;

/**
 * What the client knows before its first request. The services are on the page's server, or at the
 * address given to the build as VITE_SERVICE. Channels from 100 on have an SDK.
 */
export const config = {
  platform: 'Android',
  get channel(): string {
    if (platform.miniGame) return '10008';
    return MODE === 'phone' ? '10007' : '10';
  },
  check_url: `${VITE_SERVICE}/Init/getInitData?cl=[Channel]&sdkid=[SDKAppID]&sub=[SDKSubID]&sc=[SDKChannel]&v=[LVersion]&language=[Language]`,
  version,
  /** For connections to game servers; those to this machine need no encryption. */
  socket_scheme: 'wss',
  socket_path: '29907ecfbe71acfe7b',
};

/** The code's own version, in the form used by the hot update. */
export const versionManifest = JSON.stringify({ version });
