/*
 * A tab that announces its position through an event when tapped or selected by code. Every tab
 * listens to that same event, so choosing one marks it and unmarks the others without the tabs
 * knowing each other.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import type { GiftPack } from './PackList';
import { PushGiftEvent } from './PushGiftEvent';

/** The tab of a pack. */
export class PushGiftMenuCP extends Component {
  /** Emitted with the chosen pack. */
  protected readonly selected = PushGiftEvent.SELECT_MENU;
  private readonly mark = this.bind('mark');
  private readonly desc = this.bind('desc', Label);
  /**
   * Stays -1 until initMenu, and select does nothing meanwhile.
   */
  private idx = -1;

  static create(parent: Node): PushGiftMenuCP {
    return makeCell(PushGiftMenuCP, 'ui/prefabs/pushGift/PushGiftMenu', parent);
  }

  override onLoad(): void {
    EventMgr.on(this.selected, this.onSelect, this);
    UITouchListener.get(this.node).on('end', this.select, this);
  }

  initMenu(index: number, { name }: GiftPack): void {
    this.idx = index;
    this.desc.text = gameUtil.getI18nString(name) ?? '';
  }

  select(): void {
    // Its own mark changes through this event too, in onSelect.
    if (this.idx >= 0) EventMgr.emit(this.selected, this.idx);
  }

  private onSelect(index: number): void {
    this.mark.active = index === this.idx;
  }
}

register({ PushGiftMenuCP });
