import { Component, type EventName, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';

type Selected = EventName<[id: number]>;

/** The tab of a gift that comes over several days. */
export class GiftMenu extends Component {
  private readonly mark = this.bind('mark');
  private readonly desc = this.bind('desc', Label);
  private readonly red = this.bind('red');
  private readonly redNum = this.bind('redNum', Label);
  private readonly tick = this.bind('tick');
  private readonly ground = this.getComponent(Sprite);
  private aID = 0;

  /** The event tells which gift was chosen. */
  static create(parent: Node, selected: Selected): GiftMenu {
    const menu = makeCell(GiftMenu, 'ui/prefabs/gift/GiftMenu', parent);
    EventMgr.on(selected, menu.onSelect, menu);
    UITouchListener.get(menu.node).on('end', () => EventMgr.emit(selected, menu.aID), menu);
    return menu;
  }

  /** `ready`: so many days can be claimed. */
  initMenu(id: number, name: string, ready: number, isOver: boolean): void {
    this.aID = id;
    this.desc.text = name;
    this.red.active = ready > 0;
    this.redNum.text = String(ready);
    this.tick.active = isOver;
    EDataUtil.setSpriteFrame(this.ground, `ui/frame/${isOver ? 'goodOut' : 'good'}`);
  }

  private onSelect(id: number): void {
    this.mark.active = id === this.aID;
  }
}

register({ GiftMenu });
