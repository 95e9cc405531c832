import { clock, event, storage, type Timer } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GameEvent } from '../../../util/GameEvent';
import { type Advice, adviceOf } from './battleAdvice';
import type { MaskArgs, MaskItem } from './GuideMaskView';
import { getNormalEData, type Rule } from './guideData';

/** The storage key for the player's choice. */
const CHOICE_KEY = 'GuideAssistEnable';
/** How long a move must have been possible before its hint shows. */
const WAIT_MS = 5000;
const LOOK_MS = 1000;
/** Each of these evaluates the rules that name it, whatever the event. */
const ENTRIES = ['onNormalItemChange', 'onNormalSpChange'];

/** Points out what a player could do in an ordinary battle after a while without any action. */
export class BattleAssistant {
  private readonly since = new Map<number, number>();
  private shown: number | null = null;
  private heard: { readonly name: string; hear(): void }[] = [];
  private looks: Timer | null = null;
  /** What the server has said about hints in this battle. */
  private battleHelp: boolean | null = null;

  /** Whether hints show in battles. They are off unless the player turns them on. */
  get assistantEnable(): boolean {
    return storage.get(CHOICE_KEY) === 'true';
  }

  set assistantEnable(enabled: boolean) {
    storage.set(CHOICE_KEY, String(enabled));
  }

  /** A battle begins or ends. */
  changeNormalGuide(enable: boolean): void {
    if (!enable) this.battleHelp = null;
    const isChosen = this.assistantEnable && !assetsMgr.checkIsTutorials();
    if (enable && (this.battleHelp ?? isChosen)) this.begin();
    else this.end();
  }

  /** The server turns hints on or off for this battle, whatever the player has chosen. */
  setBattleHelp(wanted: boolean): void {
    this.battleHelp = wanted;
    if (assetsMgr.getMapNode()) this.changeNormalGuide(true);
  }

  private begin(): void {
    this.end();
    const rules = Object.entries(getNormalEData() ?? {});
    for (const entry of ENTRIES) {
      const own = rules.filter(([, { events }]) => events.some(({ fun }) => fun === entry));
      const hear = () => this.consider(own);
      const names = own.flatMap(([, { events }]) => events.map(({ name }) => name));
      for (const name of new Set(names)) {
        EventMgr.on(event(name), hear);
        this.heard.push({ name, hear });
      }
    }
    // A player whose plants beat no monster gets no energy either, and needs the hint most.
    this.looks = clock.every(LOOK_MS, () => {
      for (const { hear } of this.heard) hear();
    });
  }

  /** For players who have just finished the tutorial: helps only while they do nothing. */
  teach(): void {
    this.begin();
    EventMgr.on(GameEvent.BATTLE_VALID_DOING, this.waitAnew, this);
  }

  end(): void {
    this.looks?.cancel();
    this.looks = null;
    for (const { name, hear } of this.heard.splice(0)) EventMgr.off(event(name), hear);
    EventMgr.off(GameEvent.BATTLE_VALID_DOING, this.close, this);
    EventMgr.off(GameEvent.BATTLE_VALID_DOING, this.waitAnew, this);
    if (this.shown !== null) uiManager.close(UIID.UIGuideMask);
    this.shown = null;
  }

  /** Resets for the next player. */
  forget(): void {
    this.end();
    this.since.clear();
  }

  /** Only the first matching rule counts, even while it is waiting. */
  private consider(rules: readonly (readonly [id: string, rule: Rule])[]): void {
    if (uiManager.isOpen(UIID.UIGuideMask)) return;
    for (const [key, { args, steps }] of rules) {
      const advice = adviceOf(args);
      if (!advice) continue;
      const id = Number(key);
      const since = this.since.get(id);
      if (since === undefined) this.since.set(id, clock.now);
      else if (clock.now - since >= WAIT_MS) this.show(id, steps.args as MaskArgs, advice);
      return;
    }
  }

  private show(id: number, args: MaskArgs, advice: Advice): void {
    this.shown = id;
    EventMgr.once(GameEvent.BATTLE_VALID_DOING, this.close, this);
    const filled = Object.entries(args.attr ?? {}).map(([type, item]): [string, MaskItem] => [
      type,
      { ...item, ...advice[type] },
    ]);
    uiManager.open(UIID.UIGuideMask, { ...args, attr: Object.fromEntries(filled) });
  }

  private waitAnew(): void {
    this.since.clear();
  }

  /** The player has done something. */
  private close(): void {
    uiManager.close(UIID.UIGuideMask);
    if (this.shown !== null) this.since.set(this.shown, clock.now);
    this.shown = null;
  }
}
