/*
 * Switches between two panels by `UnionModel.inUnion` and keeps the list of open unions fresh for
 * a player without a union. Requests go out through `UnionController`; the answers reach this
 * component as events of the model. `updateUnionList` then sets the number of rows, and
 * `renderHandler` fills each row from the model's list.
 */
import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ListView2 } from '../../../ui/lists/ListView2';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainModel } from '../../main/main/MainModel';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { UnionItemCP } from './UnionItemCP';
import { UnionModel } from './UnionModel';

/** Seconds between requests for open unions. */
const PAUSE = 10;

/** The tab of the union: the player's own, or those they can join. */
export class UnionMainCP extends Component {
  private readonly panel1 = this.bind('panel1');
  private readonly panel2 = this.bind('panel2');
  private readonly listView = this.bind('panel1/panel/listView', ListView2);

  override start(): void {
    EventMgr.on(UnionEvent.UNION_UPDATE, this.updateUnion, this);
    EventMgr.on(UnionEvent.UNION_CHANGE, this.updateUnion, this);
    EventMgr.on(UnionEvent.UNION_LIST_UPDATE, this.updateUnionList, this);
    this.updateUnion();
  }

  override onEnable(): void {
    this.reqUnionList();
    this.schedule(this.reqUnionList, PAUSE);
  }

  override onDisable(): void {
    this.unschedule(this.reqUnionList);
  }

  search(): void {
    uiManager.open(UIID.UIUnionSearch);
  }

  applySelf(): void {
    uiManager.open(UIID.UIUnionApplySelf);
  }

  create(): void {
    uiManager.open(UIID.UIUnionCreate);
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, row: number): void {
    // Row 1 shows `unionList[0]`. A row past the end of the list is left as it is.
    const union = UnionModel.unionList[row - 1];
    if (union) node.getComponent(UnionItemCP)?.setItem(union);
  }

  /**
   * This is an arrow field so that `this` survives the timer's call and `unschedule` gets the same
   * function as `schedule`. The conditions are tested at each call, so the timer may go on running
   * while nothing needs to be sent.
   */
  private readonly reqUnionList = (): void => {
    if (!UnionModel.inUnion && MainModel.menuID === MainMenuID.Friend) UnionController.send15700();
  };

  private updateUnion(): void {
    const { inUnion } = UnionModel;
    this.panel1.active = !inUnion;
    this.panel2.active = inUnion;
    // A member needs neither of the requests below.
    if (inUnion) return;
    this.reqUnionList();
    UnionController.send15701();
  }

  private updateUnionList(): void {
    this.listView.count = UnionModel.unionList.length;
  }
}

register({ UnionMainCP });
