/*
 * Shows the state of a co-op battle on a map whose two sides share one pool of lives. A refresh
 * for either side ends up as a refresh of the player's own side. Each round message fills the boss
 * level, round number and added cards, then stores the round and announces it.
 */
import { Label, register } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { RoundNews } from '../../dataEnum/battleNews';
import { langEnum } from '../../dataEnum/LangEnum';
import type { SC10217 } from '../../proto/ProtoMessages';
import { EDataUtil } from '../../util/EDataUtil';
import { GameEvent } from '../../util/GameEvent';
import { gameUtil } from '../../util/gameUtil';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { MapDuoNode } from './MapDuoNode';
import { waveText } from './rounds';

/** The map for two partners. */
export class MapPVENode extends MapDuoNode {
  private readonly roundCountLabel = this.bind('roundCountLabel', Label);
  /** Cards added to the reward by this round. */
  private readonly plantLabel = this.bind('plantLabel', Label);
  private readonly bossLevLabel = this.bind('bossLevLabel', Label);

  override reuseSub(): void {
    super.reuseSub();
    this.noticeRefresh(MapType.MAP_SELF, true);
  }

  /** Partners share their lives, which are shown on the player's side. */
  override noticeRefresh(side: MapType, silent = false): void {
    // Copied before the base call, which is given only the player's side: if the partner's side
    // drops to 2, the player's becomes 2 too.
    const [own, changed] = [assetsMgr.getCharacterData(), assetsMgr.getCharacterData(side)];
    if (own && changed) own.hp = changed.hp;
    super.noticeRefresh(MapType.MAP_SELF, silent);
  }

  /** In co-op there is no countdown to a boss. */
  override setExtInfo(message: SC10217): void {
    super.setExtInfo(message, false);
    // Comes after the base call, so NaN stands whatever that call stored.
    this._bossBornSec = Number.NaN;
    const { type, bid, round } = message;
    const level = EDataUtil.getPlantMonsterEData(bid)?.lev ?? 0;
    this.bossLevLabel.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, level) ?? '';
    // A repeated message skips the banner but still updates the labels and the round.
    if (type !== RoundNews.AGAIN) this.showTips(waveText(round, bid));
    const cards = EDataUtil.getPVEAwardByRound(round)?.add ?? 0;
    this.roundCountLabel.text = assetsMgr.getFightNumber(round);
    this.plantLabel.text = assetsMgr.getFightNumber(cards);
    // Stored before the event, so listeners already read the new round.
    assetsMgr.round = round;
    EventMgr.emit(GameEvent.GUIDE_TEAM_ROUND);
  }
}

register({ MapPVENode });
