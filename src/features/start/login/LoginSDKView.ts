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

/** Large pictures for the next screens. */
const NEXT = ['ui/images/garden', 'ui/guide/night'];

/** Seconds without an answer before the player can try again. */
const PATIENCE = 5;
/** The button's opacity while waiting. */
const ASKED = 150;

/** Makes up an unused account, so that a new player can start at once. */
function inventAccount(): string {
  const herb = HERBS[gameUtil.randomInt(0, HERBS.length)] ?? '';
  return herb + gameUtil.randomInt(100_000, 1_000_000);
}

/** Where the player types an account name, in builds without a channel SDK. */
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

  /** Blocks the view while the game server is being asked. */
  private wait(isWaiting: boolean): void {
    const { account, play, waiting } = this;
    waiting.active = isWaiting;
    account.active = play.active = !isWaiting;
  }

  /**
   * Each tap starts over, except with the same account: repeated taps would never get in on a slow
   * connection.
   */
  login(): void {
    const { input } = this;
    input.endEdit();
    if (input.text && input.text === this.asked) return;
    this.ask(input.text);
    LoginController.loginAccount(input.text);
  }

  /** Sets the account that is awaiting an answer; empty for none. */
  private ask(account: string): void {
    this.asked = account;
    this.play.opacity = account ? ASKED : 255;
    this.unschedule(this.forget);
    if (account) this.scheduleOnce(this.forget, PATIENCE);
  }

  private readonly forget = (): void => this.ask('');
}

register({ LoginSDKView });
