import { platform } from '../engine';
import { version } from './version';

const { MODE, VITE_SERVICE = '' } = import.meta.env;

/**
 * What the client knows before it has asked anybody. The services lie beside the page, or at the
 * address that the build was given as VITE_SERVICE. Channels from 100 on have an SDK.
 */
export const config = {
  platform: 'Android',
  get channel(): string {
    if (platform.miniGame) return '10008';
    return MODE === 'phone' ? '10007' : '10';
  },
  check_url: `${VITE_SERVICE}/Init/getInitData?cl=[Channel]&sdkid=[SDKAppID]&sub=[SDKSubID]&sc=[SDKChannel]&v=[LVersion]&language=[Language]`,
  version,
  /** Of the lines to game servers; those to this machine need no encryption. */
  socket_scheme: 'wss',
  socket_path: '29907ecfbe71acfe7b',
};

/** What the code itself says of its version, in the form of the hot update. */
export const versionManifest = JSON.stringify({ version });
