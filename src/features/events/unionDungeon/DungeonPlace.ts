/*
 * Runs the entrance to the union dungeon: a label with the cost of the next fight, a pair of
 * blinking eyes and a tap that leads in. start connects everything, and each dungeon update runs
 * show, which takes its words from entry. The tap goes its own way through open, which asks
 * UnionModel for the dungeon's id and ignores the number of tries.
 */
import { Component, Label, register, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { UnionModel } from '../../people/union/UnionModel';
import { ActivityEvent } from '../activity/ActivityEvent';
import { lockPlace } from '../activity/lockPlace';
import { UnionDungeonEvent } from './UnionDungeonEvent';
import { UnionDungeonModel } from './UnionDungeonModel';

/** Seconds between blinks of the eyes in the dark. */
const BLINK = 4;

/** The way into the unions' dungeon. Players without a union are told that they need one. */
export class DungeonPlace extends Component {
  private readonly eyes = this.bind('eyes');
  private readonly status = this.bind('status', Label);

  override start(): void {
    UITouchListener.get(this.node).on('end', this.open, this);
    lockPlace(this.node, CliModIndex.UNION_DUNG, [this.status.node]);
    EventMgr.on(UnionDungeonEvent.UNION_DUNGEON_UPDATE, this.show, this);
    const { eyes } = this;
    // One round takes 4.12 seconds: 4 of rest, then 0.06 to close and 0.06 to open.
    tween(eyes)
      .repeat(tween(eyes).wait(BLINK).to(0.06, { scaleY: 0.1 }).to(0.06, { scaleY: 1 }))
      .start();
    this.show();
  }

  private open(): void {
    // No id means there is nothing to enter, so the player gets the same words the label shows to
    // those without a union.
    const battle = UnionModel.getNowUnionDungId();
    if (battle) {
      EventMgr.emit(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, battle);
      return;
    }
    const words = gameUtil.getI18nString(langEnum.UI_UNION_DUNGEON_NO_UNION);
    EventMgr.emit(MessageEvent.MESSAGE_TIP, words ?? '');
  }

  private show(): void {
    this.status.text = this.entry() ?? '';
  }

  /** The price of the next fight. */
  private entry(): string | undefined {
    const { entries, isMember } = UnionDungeonModel;
    const { free, left, price } = entries;
    // The order matters. Membership comes first, as the counts mean nothing without a union. Free
    // tries go before paid ones: with free 0, left 2 and price 50, the label gives the price of
    // 50, and with both at 0 it says that no tries remain.
    if (!isMember) return gameUtil.getI18nString(langEnum.UI_UNION_DUNGEON_NO_UNION);
    if (free > 0) return gameUtil.getI18nString(langEnum.UI_DUNGEON_TRIES, free);
    if (left > 0) return gameUtil.getI18nString(langEnum.UI_DUNGEON_PRICE, price);
    return gameUtil.getI18nString(langEnum.UI_UNION_DUNG_NO_CNT);
  }
}

register({ DungeonPlace });
