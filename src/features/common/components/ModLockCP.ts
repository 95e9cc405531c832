import {
  type AlignMode,
  Alignment,
  Button,
  Component,
  instantiate,
  Label,
  type Node,
  register,
  stopTweens,
  TOUCH_TYPES,
  type TouchEvent,
  tween,
  Z_HIGHEST,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { playSoundEffects } from '../../../core/playSoundEffects';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { openFrom } from '../../../rules/openFrom';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { MainEvent } from '../../main/main/MainEvent';
import { MilestoneModel } from '../unlocks/MilestoneModel';
import { ModDisabledType, ModLockURL } from '../unlocks/ModEnum';
import { ModEvent } from '../unlocks/ModEvent';
import { ModModel } from '../unlocks/ModModel';
import { tellWhenOpen } from '../unlocks/tellWhenOpen';

const PRESSED = 0.95;

/** The opacity of greyed parts. */
const PALE = 128;

/**
 * Covers the control of a closed feature, shows how many trophies open it, and says so on a tap; or
 * hides the control. Its prefab may hold a `name` that repeats the control's own.
 */
export class ModLockCP extends Component {
  static override readonly stored: readonly string[] = ['pale', 'hidden'];

  /** The control's parts that are grey while it is locked, and those that are hidden. */
  pale: string[] = [];
  hidden: string[] = [];
  private _index: CliModIndex | null = null;
  private _target: Node | null = null;
  /** The target's scale before the press. */
  private rest: { x: number; y: number } | null = null;
  /** Undoes `springOff`, if the feature closes again. */
  private putBack: (() => void) | null = null;

  /** `mode` 'always' suits targets that change their size. */
  static create(
    target: Node,
    mod: CliModIndex,
    url: string | null = ModLockURL.Lock1,
    made: ((lock: ModLockCP) => void) | null = null,
    mode?: AlignMode,
  ): void {
    loadSurely(url ?? ModLockURL.Lock1, target, (prefab) => {
      const node = instantiate(prefab);
      const lock = node.getComponent(ModLockCP) ?? node.addComponent(ModLockCP);
      lock.bindMod(mod, target);
      made?.(lock);
      const alignment = node.getComponent(Alignment);
      if (!mode || !alignment) return;
      alignment.mode = mode;
      alignment.enabled = true;
    });
  }

  override start(): void {
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.hear, this, { capture: true });
  }

  bindMod(mod: CliModIndex | undefined, target: Node): void {
    if (!mod) return;
    if (this._index !== null) {
      EventMgr.off(ModEvent.ENABLED_(this._index), this.onEnabled, this);
      EventMgr.off(ModEvent.DISABLED_(this._index), this.updateView, this);
    }
    this._index = mod;
    if (this.node.parent !== target) {
      this.node.z = Z_HIGHEST;
      target.addChild(this.node);
      UIUtil.updateAlignment(this.node);
    }
    this._target = target;
    EventMgr.on(ModEvent.ENABLED_(mod), this.onEnabled, this);
    EventMgr.on(ModEvent.DISABLED_(mod), this.updateView, this);
    this.updateView();
  }

  /** Players see the locks of some features spring off. */
  private onEnabled(mod: CliModIndex): void {
    if (this.node.live && MilestoneModel.isPlace(mod) && !MilestoneModel.isLockedStill(mod)) {
      this.springOff();
    } else this.updateView();
  }

  updateView(): void {
    const { _index: mod, _target: target } = this;
    const row = mod === null ? undefined : EDataUtil.getModEData(mod);
    const open = mod === null || (ModModel.isOpen(mod) && !MilestoneModel.isLockedStill(mod));
    if (row?.disabled_type === ModDisabledType.Hide && target) target.active = open;
    this.node.active = !!row && !open;
    if (this.node.active) this.putBack?.();
    this.dress(this.node.active);
  }

  /** Greys and hides the control's parts while it is locked, and restores them afterwards. */
  private dress(locked: boolean): void {
    const { _index: mod, _target: target, node } = this;
    if (!target) return;
    for (const name of this.pale) {
      const part = target.find(name);
      if (!part) continue;
      UIUtil.setGreys(part, locked);
      part.opacity = locked ? PALE : 255;
    }
    for (const name of this.hidden) {
      const part = target.find(name);
      if (part) part.opacity = locked ? 0 : 255;
    }
    const from = mod === null ? 0 : (openFrom[mod] ?? 0);
    const need = node.find('need');
    if (need) need.active = from > 0;
    UIUtil.setText(need?.child('num'), gameUtil.grouped(from));
    const own = target.getComponentsInChildren(Label).find((label) => !label.node.isBelow(node));
    if (own) UIUtil.setText(node.find('name'), own.text);
  }

  override onDisable(): void {
    this.press(false);
  }

  get mod(): CliModIndex | null {
    return this._index;
  }

  /** Shows that the feature has opened: the lock rattles and flies off, and a sign says "New!". */
  springOff(hasSign = true): void {
    const lock = this.node.child('lock');
    if (!lock) {
      this.updateView();
      return;
    }
    playSoundEffects('levelup');
    const { x, y } = lock;
    const others = ['bg', 'name', 'need'].flatMap((name) => this.node.find(name) ?? []);
    this.putBack = () => {
      this.putBack = null;
      for (const part of [lock, ...others]) {
        stopTweens(part);
        part.opacity = 255;
      }
      lock.setPosition(x, y);
      lock.angle = 0;
    };
    const rattle = tween(lock).to(0.04, { angle: 16 }).to(0.04, { angle: -16 });
    tween(lock)
      .repeat(rattle, 4)
      .call(() => this.uncover())
      .to(0.45, { x: x + 60, y: y + 280, angle: 130, opacity: 0 }, 'sineOut')
      .start();
    // The control's own texts will take the number's place.
    const need = this.node.find('need');
    if (need) tween(need).to(0.1, { opacity: 0 }).start();
    if (hasSign) this.scheduleOnce(this.tellNew, 0.35);
    this.scheduleOnce(this.updateView, 0.8);
  }

  /** The control shows behind the lock as it flies off. */
  private uncover(): void {
    this.dress(false);
    // The control has its name in another place.
    const name = this.node.find('name');
    if (name) name.opacity = 0;
    const bg = this.node.child('bg');
    if (bg) tween(bg).to(0.25, { opacity: 0 }).start();
  }

  private readonly tellNew = (): void => {
    const main = uiManager.getUI(UIID.UIMain)?.node;
    if (!main) return;
    loadSurely('ui/prefabs/common/NewSign', main, (prefab) => {
      const sign = instantiate(prefab);
      main.addChild(sign);
      sign.position = UIUtil.localToLocal(this.node, { x: 0, y: 0 }, main);
      playSoundEffects('OpenBox');
      // Its place may be on a page that the player leaves.
      EventMgr.on(MainEvent.ON_MENU_SELECT, sign.destroy, sign);
      tween(sign)
        .wait(1.2)
        .to(0.2, { opacity: 0 })
        .call(() => sign.destroy())
        .start();
    });
  };

  click(): void {
    UITouchListener.PLAY_SOUND?.(UITouchListener.SOUND_URL);
    if (this._index !== null) tellWhenOpen(this._index);
  }

  private hear(event: TouchEvent): void {
    // The feature is open, though its lock has yet to spring off.
    if (this._index !== null && ModModel.isOpen(this._index)) return;
    event.stop();
    if (event.type !== 'move') this.press(event.type === 'start');
    if (event.type === 'end') this.click();
  }

  /** A button reacts to presses under its lock, too. */
  private press(pressed: boolean): void {
    const { _target: target, rest } = this;
    if (!target?.getComponent(Button) || pressed === (rest !== null)) return;
    this.rest = pressed ? { x: target.scaleX, y: target.scaleY } : null;
    const { x, y } = rest ?? { x: PRESSED * target.scaleX, y: PRESSED * target.scaleY };
    target.setScale(x, y);
  }
}

register({ ModLockCP });
