import { EditBox, Label, register, resources, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { resLoader } from '../../../core/resLoader';
import { BaseView } from '../../../ui/BaseView';
import { breathe, keepTurning } from '../../../ui/endless';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { gameUtil } from '../../../util/gameUtil';
import { whenDrawn } from '../../../util/whenDrawn';
import { ACCOUNT_KEY, LoginController } from './LoginController';
import { LoginEvent } from './LoginEvent';

const HERBS = ['Basil', 'Clover', 'Fennel', 'Hazel', 'Jasmine', 'Poppy', 'Rosemary', 'Violet'];

/** Large pictures of the screens that come next. */
const NEXT = ['ui/images/garden', 'ui/guide/night'];

/** Seconds until who has heard nothing may try again. */
const PATIENCE = 5;
/** How the button looks meanwhile. */
const ASKED = 150;

/** An account that nobody has, so that who is new can play at once. */
function inventAccount(): string {
  const herb = HERBS[gameUtil.randomInt(0, HERBS.length)] ?? '';
  return herb + gameUtil.randomInt(100_000, 1_000_000);
}

/** Where the player writes an account name, in builds without a channel SDK. */
export class LoginSDKView extends BaseView {
  private readonly input = this.bind('input', EditBox);
  private readonly version = this.bind('version', Label);
  private readonly account = this.bind('account');
  private readonly note = this.bind('account/note');
  private readonly play = this.bind('play');
  private readonly waiting = this.bind('waiting');
  private readonly circle = this.bind('circle');
  private asked = '';

  override start(): void {
    const known = storage.get(ACCOUNT_KEY);
    this.input.text = known || inventAccount();
    this.note.active = !known && !storage.keeps;
    this.version.text = String(Config.LVersion ?? '');
    resLoader.loadRes(AudioMgr.getSoundUrl('click') ?? '', 'audio');
    AudioMgr.loadMusic('login');
    whenDrawn(() => {
      for (const picture of NEXT) resources.load(picture, 'frame');
    }, Number.POSITIVE_INFINITY);
    breathe(this.play, 1.04, 0.8, 0.8);
    keepTurning(this.circle, 1);
    EventMgr.on(LoginEvent.CONNECTING, () => this.wait(true), this);
    EventMgr.on(LoginEvent.LOGIN_ACCOUNT_FAILED, () => this.wait(false), this);
    for (const end of [
      LoginEvent.ACCOUNT_AUTH_FAILED,
      LoginEvent.LOAD_SERVER_ERROR,
      UIEvent.ON_OPEN_(UIID.UILoginSelectSrv),
    ]) {
      EventMgr.on(end, () => this.ask(''), this);
    }
  }

  /** Nothing can be begun while the game server is asked. */
  private wait(isWaiting: boolean): void {
    const { account, play, waiting } = this;
    waiting.active = isWaiting;
    account.active = play.active = !isWaiting;
  }

  /** Each tap begins anew. Only who taps on and on would never get in on a slow line. */
  login(): void {
    const { input } = this;
    input.endEdit();
    if (input.text && input.text === this.asked) return;
    this.ask(input.text);
    LoginController.loginAccount(input.text);
  }

  /** For this account an answer is awaited, or for none. */
  private ask(account: string): void {
    this.asked = account;
    this.play.opacity = account ? ASKED : 255;
    this.unschedule(this.forget);
    if (account) this.scheduleOnce(this.forget, PATIENCE);
  }

  private readonly forget = (): void => this.ask('');
}

register({ LoginSDKView });
