/*
 * Keeps a counter on a node up to date and hides it while nothing is waiting. The count comes from
 * one of two sources: `bindEvent` asks the owner's check on the given events, and `_bindMod` adds
 * up a feature's parts on the events of that feature. Both paths end in `show`, which sets width,
 * text and visibility. The `create` methods that take a parent load a prefab first, so they return
 * nothing and hand the badge to `made`.
 */
import {
  Component,
  type EventName,
  instantiate,
  Label,
  log,
  type Node,
  register,
  Sprite,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ModRPURL } from '../unlocks/ModEnum';
import { ModEvent } from '../unlocks/ModEvent';
import { ModModel } from '../unlocks/ModModel';
import { type Count, ModRPModel } from '../unlocks/ModRPModel';

type Events = readonly EventName[];
type Made = ((badge: RedPoint) => void) | null;

const CORNER = { x: 1, y: 1 };
/** The extra width for each further digit. */
const DIGIT = 10;
const CALM = { frame: 'ui/frame/count', size: 26, colour: '#8a5527' };
const LOUD = { frame: 'ui/frame/badge', size: 36, colour: '#ffffff' };

/**
 * A badge for something that is waiting. It shows either its owner's count, asked for on events, or
 * that of a feature including all features within it. It is loud only while it is calling the
 * player.
 */
export class RedPoint extends Component {
  private bg: Sprite | null = null;
  private num: Label | null = null;
  private events: Events = [];
  private check: Count | null = null;
  private _mod: CliModIndex | null = null;
  private _mods: readonly CliModIndex[] = [];
  /**
   * Starts with one digit, so the node's first width is taken as the width for one digit.
   */
  private _count = 0;

  /** Turns the node itself into a badge. */
  static createInNode(node: Node, events: Events, check: Count | null): RedPoint {
    const badge = node.addComponent(RedPoint);
    badge.bindEvent(events, check);
    return badge;
  }

  /** Puts a badge on the upper right corner of a node. */
  static createByUrl(
    url: string,
    parent: Node,
    events: Events,
    check: Count | null,
    made: Made = null,
  ): void {
    RedPoint.attach(url, parent, (node) => RedPoint.createInNode(node, events, check), made);
  }

  static createByUrl1(parent: Node, events: Events, check: Count | null, made?: Made): void {
    RedPoint.createByUrl(ModRPURL.Red1, parent, events, check, made);
  }

  static createByUrl2(parent: Node, events: Events, check: Count | null, made?: Made): void {
    RedPoint.createByUrl(ModRPURL.Red2, parent, events, check, made);
  }

  static createByUrl3(parent: Node, events: Events, check: Count | null, made?: Made): void {
    RedPoint.createByUrl(ModRPURL.Red3, parent, events, check, made);
  }

  /** Puts a feature's badge on the upper right corner of a node. */
  static createByMod(mod: CliModIndex, parent: Node, made: Made = null): void {
    const url = ModRPModel.getRPURL(mod);
    if (!url) {
      log.warn('createByMod url null', mod);
      return;
    }
    // Binds the feature in place of events; `attach` does the rest alike for both kinds of badge.
    const equip = (node: Node) => {
      const badge = node.addComponent(RedPoint);
      badge._bindMod(mod);
      return badge;
    };
    RedPoint.attach(url, parent, equip, made);
  }

  private static attach(
    url: string,
    parent: Node,
    equip: (node: Node) => RedPoint,
    made: Made,
  ): void {
    loadSurely(url, parent, (prefab) => {
      const node = instantiate(prefab);
      parent.addChild(node);
      const badge = equip(node);
      // Placed after `equip`, which may already have shown a count and so changed the width.
      // `made` comes last and gets a badge that is bound and in place.
      UIUtil.setPosRelativeBase(node, CORNER, parent, CORNER);
      made?.(badge);
    });
  }

  /**
   * Takes the first sprite and the first label found in the node. Either may be missing, which is
   * why the methods below test for them.
   */
  constructor(node: Node) {
    super(node);
    this.bg = node.getComponentInChildren(Sprite);
    this.num = node.getComponentInChildren(Label);
  }

  bindEvent(events: Events, check: Count | null): void {
    // The old events have to go before the list is replaced, or the badge would go on hearing them
    // after a second call.
    for (const name of this.events) EventMgr.off(name, this.refresh, this);
    this.events = events;
    this.check = check;
    for (const name of events) EventMgr.on(name, this.refresh, this);
    // Shows the present state at once instead of waiting for an event. Without events the check
    // isn't asked here.
    if (events.length > 0) this.refresh();
  }

  /** How many things are waiting. */
  get count(): number {
    return this._count;
  }

  /**
   * Sets the look and computes the width afresh from the current count. A loud badge with 123 is
   * 36 + 10 * 2 = 56 wide and 36 high; a calm one with 5 is 26 by 26.
   */
  set isLoud(value: boolean) {
    const { bg, num } = this;
    const { frame, size, colour } = value ? LOUD : CALM;
    if (bg) EDataUtil.setSpriteFrame(bg, frame);
    if (num) num.node.color = colour;
    this.node.setSize(size + DIGIT * (String(this._count).length - 1), size);
  }

  /**
   * Lasts until the next count arrives, since `show` sets the visibility again.
   */
  setVisible(visible: boolean): void {
    this.node.active = visible;
  }

  /** Mirrors the background. */
  filpX(): void {
    if (this.bg) this.bg.node.scaleX *= -1;
  }

  /**
   * Changes neither the count nor the width, and the next count overwrites it.
   */
  setText(text: string): void {
    if (this.num) this.num.text = text;
  }

  setNumVisible(visible: boolean): void {
    if (this.num) this.num.node.active = visible;
  }

  private refresh(): void {
    // A missing check counts as 0 and hides the badge; an answer of `true` would count as 1.
    this.show(Number(this.check?.() ?? 0));
  }

  private _bindMod(mod: CliModIndex): void {
    this._mod = mod;
    // A feature without a list of parts stands for itself.
    this._mods = ModModel.getModDepends(mod) ?? [mod];
    EventMgr.on(ModEvent.UPDATE_(mod), this._updateMod, this);
    // The count is a sum over the parts, so a change in one of them has to trigger a new sum.
    for (const part of this._mods) EventMgr.on(ModEvent.RP_UPDATE_(part), this._updateMod, this);
    this._updateMod();
  }

  private _updateMod(): void {
    if (this._mod === null) return;
    // A closed feature counts as 0, whatever its parts have waiting, so its badge stays hidden.
    const count = ModModel.isOpen(this._mod) ? ModRPModel.getModsRPNum(this._mods) : 0;
    const desc = ModRPModel.getRPDesc(this._mod);
    this.show(count, desc ? gameUtil.getI18nString(desc) : undefined);
  }

  private show(count: number, text = String(count)): void {
    const { node, num } = this;
    // The difference in digits between the new count and the last one, which is why `_count` is
    // replaced further down. From 9 to 12 the badge grows by 10; from 100 to 9 it shrinks by 20.
    const more = String(count).length - String(this._count).length;
    // A text keeps its own width.
    if (text === String(count)) node.width += DIGIT * more;
    this._count = count;
    if (num) num.text = text;
    // The count alone decides this: a text with a count of 0 is hidden, too.
    node.active = count > 0;
  }
}

register({ RedPoint });
