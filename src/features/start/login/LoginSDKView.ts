import { EditBox, Label, register, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { resLoader } from '../../../core/resLoader';
import { BaseView } from '../../../ui/BaseView';
import { ACCOUNT_KEY, LoginController } from './LoginController';

/** Where the player writes an account name, in builds without a channel SDK. */
export class LoginSDKView extends BaseView {
  private readonly input = this.bind('input', EditBox);
  private readonly version = this.bind('version', Label);

  override start(): void {
    this.input.text = storage.get(ACCOUNT_KEY) ?? '';
    this.version.text = String(Config.LVersion ?? '');
    resLoader.loadRes(AudioMgr.getSoundUrl('click') ?? '', 'audio');
    AudioMgr.loadMusic('login');
  }

  /** Each tap begins anew. */
  login(): void {
    this.input.endEdit();
    LoginController.loginAccount(this.input.text);
  }
}

register({ LoginSDKView });
