import { EditBox, Label, log, register, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { resLoader } from '../../../core/resLoader';
import { BaseView } from '../../../ui/BaseView';
import { ACCOUNT_KEY, LoginController } from './LoginController';

const MUSIC = 'login';

/** Where the player writes an account name, in builds without a channel SDK. */
export class LoginSDKView extends BaseView {
  private readonly input = this.bind('input', EditBox);
  private readonly version = this.bind('version', Label);

  override start(): void {
    this.input.text = storage.get(ACCOUNT_KEY) ?? '';
    this.version.text = String(Config.LVersion ?? '');
    const sounds = [AudioMgr.getSoundUrl('click'), AudioMgr.getMusicUrl(MUSIC)];
    resLoader.loadArray(
      sounds.filter((path) => path !== null),
      (error) => {
        if (error) log.error('The sounds of the login are missing', error);
        AudioMgr.playMusic(MUSIC);
      },
    );
  }

  /** Each tap begins anew. */
  login(): void {
    this.input.endEdit();
    LoginController.loginAccount(this.input.text);
  }
}

register({ LoginSDKView });
