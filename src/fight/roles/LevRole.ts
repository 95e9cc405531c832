import { clock, Label, type Node, register, type TouchEvent } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10204 } from '../../proto/ProtoMessages';
import { GameEvent } from '../../util/GameEvent';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { FightNumberFontType } from '../enums';
import { refuse } from '../looks/refuse';
import { DeckCard } from './DeckCard';

/** If there is no answer within this time, a level can be requested again. */
const ANSWER_MS = 2000;

/** A card in the player's deck: a tap buys its next level. */
export class LevRole extends DeckCard {
  /** Its level when the next one was requested, and the time of the request. */
  private askedLev = 0;
  private askedMS = 0;
  private readonly cost = this.bind('cost');
  private readonly energy = this.bind('cost/energy');
  private readonly free = this.bind('cost/free');
  protected readonly spLabel = this.bind('spLabel', Label);

  override updateSpriteFrame(flag = true): void {
    super.updateSpriteFrame(flag);
    EventMgr.on(GameEvent.REFRESH_FIGHT_SP, this.refreshGray, this);
    this.refresh();
  }

  override refresh(born = false): boolean {
    if (!super.refresh(born)) return false;
    if (!this._data) return true;
    const { lev, levCost } = this._data;
    const isMax = this.isMax();
    const level = assetsMgr.getFightNumber(lev, FightNumberFontType.LV);
    this.levLabel.text = isMax ? '#' : `@${level}`;
    const isFree = levCost === 0;
    this.free.active = isFree;
    this.energy.active = !isFree;
    this.spLabel.text = isFree ? '' : assetsMgr.getFightNumber(levCost);
    this.cost.active = !isMax;
    this.hearTouches(!isMax);
    this.refreshGray();
    return true;
  }

  private get isAsking(): boolean {
    return this._data?.lev === this.askedLev && clock.now - this.askedMS < ANSWER_MS;
  }

  override get owed(): number {
    return this.isAsking ? (this._data?.levCost ?? 0) : 0;
  }

  /** Called with its slot when the card is placed in the deck. */
  setSetScale(_slot: Node): void {}

  /** A tap buys a level, a long press opens the tip. */
  override onTouchStartHandler(event: TouchEvent): void {
    const isTap = event.type === 'end' && this.isTap();
    super.onTouchStartHandler(event);
    if (isTap) this.levUp();
  }

  /** Requests the next level from the server. */
  levUp(): void {
    const energy = assetsMgr.getCharacterData()?.sp;
    if (this.isMax() || !this._data || energy === undefined) return;
    if (energy < this._data.levCost) {
      refuse(this.node);
      return;
    }
    this.doBornAnim();
    // A quick second tap would buy the level after that, at a price not shown yet.
    if (this.isAsking) return;
    this.askedLev = this._data.lev;
    this.askedMS = clock.now;
    protoLib.send(CS10204.of({ plant_bid: this._data.getBid() }), ClientSocketType.BATTLE);
    EventMgr.emit(GameEvent.BATTLE_VALID_DOING);
  }

  /** Greys out the card while its level can't be raised. */
  refreshGray(energy = assetsMgr.getCharacterData()?.sp ?? 0): void {
    const tooDear = this._data !== null && energy < this._data.levCost;
    this.setLevMask(this.isMax() || tooDear, ActionFlagType.DRAG_MASK);
  }

  override putSelf2Pool(): void {
    prefabPool.put(LevRole, this);
  }

  override unuseSub(): void {
    EventMgr.off(GameEvent.REFRESH_FIGHT_SP, this.refreshGray, this);
    this.askedLev = 0;
    super.unuseSub();
  }
}

register({ LevRole });
