/*
 * Fills one row of a union list and sends the request that its button stands for. `setItem` stores
 * the entry and the mode, writes the texts and then lets `updateStatus` choose the button's frame
 * and label. `updateStatus` also runs on three events about the player's requests, so a row
 * follows `UnionModel.applyList` without being filled anew. A tap goes to `join`, which only
 * sends: the button changes its look once the model emits one of those events.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { type UnionEntry, UnionModel } from './UnionModel';
import { wordsOf } from './wordsOf';

/** The width of a row, in Latin letters. */
const WIDEST = 28;

function shorten(text: string): string {
  // If the cut text equals the input, nothing was lost and no dots are added.
  const start = gameUtil.getStr(text, WIDEST);
  // Don't cut an emoji in half.
  return start === text ? text : `${start.replace(/[\uD800-\uDBFF]$/, '')}...`;
}

/** A union to join, or one where the player can withdraw their request. */
export class UnionItemCP extends Component {
  private readonly joinSprite = this.bind('joinSprite', Sprite);
  private readonly joinLab = this.bind('joinSprite/joinLab', Label);
  private readonly unionName = this.bind('heading/unionName', Label);
  private readonly unionNum = this.bind('heading/unionNum', Label);
  private readonly limitLab = this.bind('foot/limitLab', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly assetNum = this.bind('foot/assetNum', Label);
  private readonly logo = this.bind('logo', Sprite);
  private _data: UnionEntry | null = null;
  private _join = true;

  static create(parent?: Node | null): UnionItemCP {
    return makeCell(UnionItemCP, 'ui/prefabs/union/UnionItem', parent);
  }

  override start(): void {
    UITouchListener.get(this.joinSprite.node).on('end', this.join, this);
    EventMgr.on(UnionEvent.ADD_APPLY_LIST, this.updateStatus, this);
    EventMgr.on(UnionEvent.REMOVE_APPLY, this.updateStatus, this);
    EventMgr.on(UnionEvent.APPLY_LIST_UPDATE, this.updateStatus, this);
  }

  setItem(union: UnionEntry, join = true): void {
    // Both fields must be set before `updateStatus` runs at the end, since it reads them instead
    // of taking arguments.
    this._data = union;
    this._join = join;
    const { name, desc } = wordsOf(union);
    this.unionName.text = name;
    this.unionNum.text = gameUtil.punctuate(`（${union.cur_num}/${union.max_num}）`);
    this.assetNum.text = gameUtil.grouped(union.score);
    this.desc.text = shorten(desc);
    this.limitLab.text = gameUtil.getI18nString(langEnum.UI_UNION_LIMIT_FMT, union.lev_limit);
    EDataUtil.setUnionIconSprite(this.logo, union.icon);
    this.updateStatus();
  }

  join(): void {
    const { _data: union } = this;
    if (!union) return;
    if (this._join) UnionController.send15703(union.id);
    else UnionController.send15719(union.id);
  }

  /** The button of a union already asked is grey; a tap on it still says why. */
  private updateStatus(): void {
    const { _data: union, _join: join } = this;
    // The events can come before the first `setItem`, when the row has no union to look up.
    if (!union) return;
    // With `join` false this stays false although the union is in the list of requests, so the
    // button is red and offers to withdraw.
    const isAsked = join && UnionModel.hasApply(union.id);
    const colour = isAsked ? 'grey' : join ? 'green' : 'red';
    EDataUtil.setSpriteFrame(this.joinSprite, `ui/frame/button/${colour}`);
    const key = join ? langEnum.UI_JOIN : langEnum.UI_UNION_APPLY_CANCEL;
    this.joinLab.text = gameUtil.getI18nString(isAsked ? langEnum.UI_UNION_ASKED : key);
  }
}

register({ UnionItemCP });
