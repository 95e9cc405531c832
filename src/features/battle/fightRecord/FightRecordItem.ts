/*
 * Fills one row of the list of past battles and answers its taps. `updateView` keeps the record,
 * which the profile request and the report read later. Co-op battles get their background and
 * result text from `setModIcon`, the others from `showResult`, so just one of the two writes them.
 * The cards are appended, so a row is meant to be filled once.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { MatchType } from '../../../proto/codes';
import { kindOf } from '../../../rules/battleKinds';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantItem } from '../../garden/plant/PlantItem';
import { NoticeController } from '../../main/notice/NoticeController';
import { ChatController } from '../../people/chat/ChatController';
import type { FightRecord } from './FightRecordView';

const isTogether = (type: MatchType) => kindOf(type).form === 'coop';

/** A past battle: who took part, and how it ended. A tap on the name requests the profile. */
export class FightRecordItem extends Component {
  private readonly fightIcon = this.bind('fightIcon', Sprite);
  private readonly bgSp = this.bind('bgSp', Sprite);
  private readonly resultLab = this.bind('resultLab', Label);
  private readonly playerName = this.bind('playerName', Label);
  private readonly scoreLab = this.bind('scoreLab', Label);
  private readonly levelLabel = this.bind('levelLabel', Label);
  private readonly plantNode = this.bind('plantNode');
  private record: FightRecord | null = null;

  override start(): void {
    // Reads the record at the moment of the tap, so the listener may be added before the row is
    // filled. Until then a tap does nothing.
    const look = () => this.record && ChatController.send12010(this.record.id);
    UITouchListener.get(this.playerName.node).on('end', look);
  }

  updateView(record: FightRecord): void {
    this.record = record;
    this.levelLabel.text = String(record.lv);
    this.scoreLab.text = gameUtil.grouped(record.score);
    this.playerName.text = record.name;
    this.setModIcon(record.type, record.round);
    // Only the value 1 counts as a win; any other is shown as a loss.
    if (!isTogether(record.type)) this.showResult(record.is_win === 1);
    this.setPlant(record.plants);
  }

  setModIcon(type: number, round: number): void {
    this.show(this.fightIcon, isTogether(type) ? 'rb1' : 'fightIcon');
    // Other kinds of battle stop here, because their background and text depend on who won, which
    // this method isn't told.
    if (!isTogether(type)) return;
    this.show(this.bgSp, 'yellowBg');
    this.resultLab.text = gameUtil.getI18nString(langEnum.UI_FIGHT_RECORD_ROUND, round);
  }

  setPlant(plants: FightRecord['plants']): void {
    // One card per entry, added to whatever `plantNode` holds already: a second call with the same
    // deck would show it twice. The stage `evo` is reduced to a flag, so 1 and 2 look the same to
    // the card.
    for (const { bids: bid, evo } of plants) {
      const card = PlantItem.create(this.plantNode);
      card.node.scale = 0.7;
      card.bindArgs({ bid, evolved: evo > 0, click: true }, false);
      card.num.node.active = false;
    }
  }

  onReportBtn(): void {
    // Nothing is sent yet. The report goes out from the confirm callback, so cancelling leaves no
    // trace on the server.
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_RECORD_REPORT),
      cancelText: gameUtil.getI18nString(langEnum.UI_CANCEL),
      confirmCallback: () => this.reportPlayer(),
    });
  }

  reportPlayer(): void {
    if (this.record) NoticeController.send10901(this.record.id);
  }

  private showResult(won: boolean): void {
    this.show(this.bgSp, won ? 'yellowBg' : 'redBg');
    this.resultLab.text = gameUtil.getI18nString(
      won ? langEnum.UI_INFO_WIN : langEnum.UI_INFO_LOSS,
    );
  }

  /**
   * The names are those of images in the `fightRecord` atlas, so a new name needs an image there.
   */
  private show(sprite: Sprite, name: string): void {
    EDataUtil.setSpriteFrame(sprite, UIUtil.getAtlasImagePath('fightRecord', name));
  }
}

register({ FightRecordItem });
