import { type EventName, log } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { SC11350 } from '../../../proto/ProtoMessages';
import { isShieldUI } from '../../../ui/isShieldUI';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { ActivityModel } from '../../events/activity/ActivityModel';
import { isMainFree } from '../../main/main/isMainFree';
import { MainEvent } from '../../main/main/MainEvent';
import { EventMods } from './EventMods';
import { tellMod } from './tellMod';

type Check = () => unknown;
type Events = readonly (EventName | undefined)[] | null;

/**
 * Which features are open: the server has unlocked them, their own check passes, and the activity
 * behind them is running. Checks are bound once and survive every login.
 */
class Model extends BaseModel {
  readonly serverMod = new Map<CliModIndex, boolean>();
  readonly clientMod = new Map<CliModIndex, boolean>();
  readonly visibleCheck = new Map<CliModIndex, Check>();
  readonly timeCheck = new Map<CliModIndex, () => number>();
  readonly animCheck = new Map<CliModIndex, Check>();
  readonly modUIIDs = new Map<CliModIndex, readonly number[]>();
  readonly uiidMods = new Map<number, CliModIndex[]>();
  /** Features whose arrival has yet to be shown. */
  readonly animQueue: CliModIndex[] = [];
  /** Unlocked during this session. */
  readonly newMods: CliModIndex[] = [];
  private readonly eventMods = new EventMods((mod) => this.recheck(mod));

  clearData(): void {
    this.serverMod.clear();
    this.clientMod.clear();
    this.animQueue.length = 0;
    this.newMods.length = 0;
  }

  /** The last word holds the features from 1 on, lowest bit first. */
  updateMods({ mod_bits: words }: Pick<SC11350, 'mod_bits'>): void {
    for (const [place, word] of words.toReversed().entries()) {
      for (let bit = 0; bit < 32; bit++) {
        try {
          this.updateServer(32 * place + bit + 1, (word & (1 << bit)) !== 0);
        } catch (error) {
          log.error('updateServer error', error);
        }
      }
    }
  }

  /** The first message after a login only reports the current state: nothing counts as new. */
  updateServer(mod: CliModIndex, open: boolean): void {
    const before = this.serverMod.get(mod);
    this.serverMod.set(mod, open);
    if (before === undefined || before === open) return;
    if (open && !this.newMods.includes(mod)) {
      this.newMods.push(mod);
      tellMod('ADD_NEW_MOD', mod);
    }
    this.updateStatus(mod, before && this.enabledClient(mod));
  }

  updateClient(mod: CliModIndex, value: unknown): void {
    const before = this.enabledClient(mod);
    this.clientMod.set(mod, !!value);
    if (before !== !!value) this.updateStatus(mod, before && this.enabledServer(mod));
  }

  updateStatus(mod: CliModIndex, before: boolean): void {
    const open = this.isOpen(mod);
    if (open === before) return;
    tellMod(open ? 'ENABLED' : 'DISABLED', mod);
    tellMod('UPDATE', mod);
  }

  /**
   * The feature is open only while `check` passes; it runs again on each of the events. `time`
   * returns the end of the feature's offer, to which its icon counts down.
   */
  bindVisible(mod: CliModIndex, events: Events, check: Check, time?: (() => number) | null): void {
    if (!this.isNamed(mod)) return;
    this.visibleCheck.set(mod, check);
    if (time) this.timeCheck.set(mod, time);
    else this.timeCheck.delete(mod);
    this.eventMods.bind(mod, events);
  }

  /** Shows the feature's arrival when `check` passes after one of the events. */
  bindAnim(mod: CliModIndex, events: Events, check: Check): void {
    if (!this.isNamed(mod)) return;
    this.animCheck.set(mod, check);
    this.eventMods.bind(mod, events);
  }

  /** Lets the views open only while the feature is open. */
  bindUIID(mod: CliModIndex | undefined, views: readonly number[]): void {
    if (!this.isNamed(mod)) return;
    this.modUIIDs.set(mod, views);
    for (const view of views) {
      const mods = this.uiidMods.get(view) ?? [];
      if (!mods.includes(mod)) mods.push(mod);
      this.uiidMods.set(view, mods);
    }
  }

  refreshClientAll(): void {
    for (const mod of [...this.visibleCheck.keys()].sort((a, b) => a - b)) this.recheckClient(mod);
  }

  enabledServer(mod: CliModIndex): boolean {
    return this.serverMod.get(mod) ?? false;
  }

  enabledClient(mod: CliModIndex): boolean {
    return !this.visibleCheck.has(mod) || (this.clientMod.get(mod) ?? false);
  }

  isOpen(mod: CliModIndex): boolean {
    const running = !this.isActivity(mod) || ActivityModel.isOpen(mod);
    return running && this.enabledServer(mod) && this.enabledClient(mod);
  }

  isOpenAny(mods: readonly CliModIndex[]): boolean {
    return mods.length === 0 || mods.some((mod) => this.isOpen(mod));
  }

  isOpenAll(mods: readonly CliModIndex[]): boolean {
    return mods.every((mod) => this.isOpen(mod));
  }

  isActivity(mod: CliModIndex): boolean {
    return EDataUtil.getModEData(mod)?.is_activity === 1;
  }

  /** The key of the text shown on a tap while the feature is closed. */
  getOpenTip(mod: CliModIndex): string | undefined {
    return EDataUtil.getModEData(mod)?.open_tip;
  }

  /** The feature and all features within it; undefined if the data doesn't know it. */
  getModDepends(mod: CliModIndex): CliModIndex[] | undefined {
    const found = new Set<CliModIndex>();
    const collect = (next: CliModIndex) => {
      const within = EDataUtil.getModEData(next)?.mods;
      if (!within || found.has(next)) return;
      found.add(next);
      within.forEach(collect);
    };
    collect(mod);
    return found.size > 0 ? [...found] : undefined;
  }

  /** When the feature's current offer ends, in server time; 0 without one. */
  getModTime(mod: CliModIndex): number {
    return this.timeCheck.get(mod)?.() ?? 0;
  }

  enabledUIID(view: number | undefined): boolean {
    return !!view && this.isOpenAll(this.uiidMods.get(view) ?? []);
  }

  animEnqueue(mod: CliModIndex): void {
    const view = this.modUIIDs.get(mod)?.[0];
    if ((view !== undefined && isShieldUI(view)) || this.animQueue.includes(mod)) return;
    this.animQueue.push(mod);
    EventMgr.emit(MainEvent.ARRIVAL);
  }

  /** Shows waiting arrivals if nothing covers the main view. Called by the fight page. */
  tryPlayAnim(): void {
    const { animQueue } = this;
    if (animQueue.length === 0 || !isMainFree()) return;
    animQueue.splice(0, animQueue.length, ...animQueue.filter((mod) => this.isOpen(mod)));
    if (animQueue.length > 0) uiManager.open(UIID.UIPushGiftOpen);
  }

  animDequeue(): CliModIndex | undefined {
    let next = this.animQueue.shift();
    while (next !== undefined && !this.isOpen(next)) next = this.animQueue.shift();
    return next;
  }

  isNewMod(mod: CliModIndex): boolean {
    return this.newMods.includes(mod);
  }

  removeNewMod(mod: CliModIndex): void {
    const place = this.newMods.indexOf(mod);
    if (place < 0) return;
    this.newMods.splice(place, 1);
    tellMod('REMOVE_NEW_MOD', mod);
  }

  private recheck(mod: CliModIndex): void {
    this.recheckClient(mod);
    if (this.animCheck.get(mod)?.() === true) this.animEnqueue(mod);
  }

  private recheckClient(mod: CliModIndex): void {
    const check = this.visibleCheck.get(mod);
    if (check) this.updateClient(mod, check());
  }

  private isNamed(mod: CliModIndex | undefined): mod is CliModIndex {
    if (!mod) log.warn('A feature without an id is not bound');
    return !!mod;
  }
}

export const ModModel = new Model();
