import { Component, type EventName, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

type Selected = EventName<[id: number]>;
type Reward = readonly [bid: number, num: number];

/** How far the name moves up for the text below it. */
const RISE = 14;

/** The tab of a gift that is spread over several days. */
export class GiftMenu extends Component {
  private readonly mark = this.bind('mark');
  private readonly desc = this.bind('desc', Label);
  private readonly red = this.bind('red');
  private readonly redNum = this.bind('redNum', Label);
  private readonly tick = this.bind('tick');
  private readonly total = this.bind('total');
  private readonly totalIcon = this.bind('totalIcon', Sprite);
  private readonly totalNum = this.bind('totalNum', Label);
  private readonly ground = this.getComponent(Sprite);
  private aID = 0;

  /** `selected` is emitted with the chosen gift. */
  static create(parent: Node, selected: Selected): GiftMenu {
    const menu = makeCell(GiftMenu, 'ui/prefabs/gift/GiftMenu', parent);
    EventMgr.on(selected, menu.onSelect, menu);
    UITouchListener.get(menu.node).on('end', () => EventMgr.emit(selected, menu.aID), menu);
    return menu;
  }

  /** `ready`: how many days can be claimed. */
  initMenu(id: number, name: string, ready: number, isOver: boolean): void {
    this.aID = id;
    this.desc.text = name;
    this.red.active = ready > 0;
    this.redNum.text = String(ready);
    this.tick.active = isOver;
    EDataUtil.setSpriteFrame(this.ground, `ui/frame/${isOver ? 'goodDone' : 'chip'}`);
  }

  /** The gift's total, if it can be given as one number. */
  showTotal(total: Reward | undefined): void {
    this.total.active = !!total;
    this.desc.node.y = total ? RISE : 0;
    if (!total) return;
    const [bid, num] = total;
    EDataUtil.setItemSpriteFrame(this.totalIcon, bid);
    this.totalNum.text = gameUtil.grouped(num);
  }

  private onSelect(id: number): void {
    this.mark.active = id === this.aID;
  }
}

register({ GiftMenu });
