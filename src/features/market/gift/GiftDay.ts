/*
 * Draws one day of a gift: its number, its rewards and a text for its state. create makes the
 * cell, and initDay may be called again with another day, as it sets every part anew on each call.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { GiftStatus } from './GiftDays';

export interface DayOfGift {
  readonly id: number;
  readonly status: number;
  readonly rewards: readonly (readonly [bid: number, num: number])[];
}

const { CLAIMED, READY } = GiftStatus;
/** The share of the width that one reward takes up. */
const SHARE = 0.85;

/** A gift's rewards for one of its days. */
export class GiftDay extends Component {
  private readonly bg = this.bind('bg', Sprite);
  private readonly light = this.bind('light');
  private readonly itemsNode = this.bind('itemsNode', RewardRow);
  private readonly desc1 = this.bind('desc1', Label);
  private readonly desc2 = this.bind('desc2', Label);

  static create(parent: Node): GiftDay {
    return makeCell(GiftDay, 'ui/prefabs/gift/GiftDay', parent);
  }

  /** `waits` says when a day arrives that isn't available yet. */
  initDay({ status, rewards }: DayOfGift, index: number, waits: ViewKey): void {
    // A waiting day has no entry here, so key is undefined and the last line falls back to waits.
    const key = { [CLAIMED]: langEnum.UI_GIFT_BUY4, [READY]: langEnum.UI_RECHARGE_READY }[status];
    EDataUtil.setSpriteFrame(this.bg, `ui/frame/${status === CLAIMED ? 'goodOut' : 'good'}`);
    this.light.active = status === READY;
    this.itemsNode.show(rewards);
    // Shrinks the row so that more rewards still fit: one stays at 1, two give 1 / 1.7, about
    // 0.59, and three about 0.39. The inner limit keeps an empty list from dividing by zero.
    this.itemsNode.node.scale = Math.min(1, 1 / (SHARE * Math.max(1, rewards.length)));
    UIUtil.setGreys(this.itemsNode.node, status === CLAIMED);
    this.desc1.text = gameUtil.getI18nString(langEnum.UI_GIFT_RECEIVE_DAY, index + 1);
    this.desc2.text = gameUtil.getI18nString(key ?? waits);
  }
}

register({ GiftDay });
