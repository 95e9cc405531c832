/*
 * Shows the union's building level, its progress and bonus, and the ways to build. Opening draws
 * the state held in UnionModel, if there is one, and then requests a new one; UNION_BUILD_UPDATE
 * redraws it. updateView sets the head and the number of rows, and renderHandler hands each
 * building to its UnionBuildItemCP.
 */
import { Label, type Node, ProgressBar, register, Sprite, VirtualList } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { houseOf } from './houseOf';
import { UnionBuildItemCP } from './UnionBuildItemCP';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { UnionModel } from './UnionModel';

const text = (key: ViewKey, ...values: (string | number)[]) =>
  gameUtil.getI18nString(key, ...values);

/** What the union's members build together, and the bonus it gives them. */
export class UnionBuildView extends BaseView {
  private readonly query = this.bind('head/query');
  private readonly house = this.bind('head/house', Sprite);
  private readonly unionLev = this.bind('head/unionLev', Label);
  private readonly proBar = this.bind('head/proBar', ProgressBar);
  private readonly BarLab = this.bind('head/proBar/label', Label);
  private readonly attrDesc = this.bind('head/attrDesc', Label);
  private readonly increase = this.bind('head/increase', Label);
  private readonly listView = this.bind('listView', VirtualList);

  override onOpen(): void {
    this.setRootTitle(text(langEnum.UI_UNION_BUILD_TITLE));
    this.root?.showLightBG(false);
    EventMgr.on(UnionEvent.UNION_BUILD_UPDATE, this.updateView, this);
    this.updateView();
    UnionController.send15723();
  }

  help(): void {
    uiManager.open(UIID.UIDescTip, {
      node: this.query,
      desc: text(langEnum.UI_UNION_BUILD_DESC),
    });
  }

  renderHandler(node: Node, index: number): void {
    // Rows of this VirtualList count from 0 and index build_list directly, unlike the ListView2
    // rows of the application views.
    const building = UnionModel.nuionBuild?.build_list[index];
    if (building) node.getComponent(UnionBuildItemCP)?.updateView(building);
  }

  private updateView(): void {
    const { nuionBuild: state } = UnionModel;
    // Before the first reply there is no state, and the view stays as it was laid out.
    if (!state) return;
    const level = EDataUtil.getUnionLevEData(state.lev);
    if (!level) {
      UnionModel.note('表里没有该公会等级:', state.lev);
      return;
    }
    EDataUtil.setSpriteFrame(this.house, houseOf(state.lev));
    this.unionLev.text = text(langEnum.UI_UNION_BUILD_LVE, state.lev);
    // A level without exp is the last one: the bar is full and the label says MAX, which also
    // avoids dividing by 0. Otherwise 300 of 1200 gives 0.25.
    this.proBar.progress = level.exp ? state.exp / level.exp : 1;
    this.BarLab.text = level.exp
      ? `${gameUtil.grouped(state.exp)}/${gameUtil.grouped(level.exp)}`
      : 'MAX';
    this.showBonus(state.lev);
    // Set last, so an unknown level leaves the list untouched as well as the head.
    this.listView.numItems = state.build_list.length;
  }

  /** Shows the current bonus, and how much more the next level adds. */
  private showBonus(lev: number): void {
    const now = EDataUtil.getUnionLevEData(lev)?.attr ?? [];
    // Undefined when the table has no next level; the line about the increase is then empty.
    const next = EDataUtil.getUnionLevEData(lev + 1)?.attr;
    const shown = (code: number, value: number) => EDataUtil.attr2Str([code, value])?.[1] ?? '';
    const bonuses = now.map(([code, value]) => {
      const name = EDataUtil.getAttachAttrEData(code)?.name;
      return gameUtil.getI18nConfigString(name, shown(code, value));
    });
    // Bonuses are matched by position, so the rows of both levels must list their attributes in
    // the same order. A value going from 500 to 800 shows the text for 300 with a plus sign, and
    // an attribute that is new at the end counts from 0.
    const more = next?.map(([code, value], i) => `+${shown(code, value - (now[i]?.[1] ?? 0))}`);
    this.attrDesc.text = text(langEnum.UI_UNION_BUILD_BONUS, bonuses.join(', '));
    this.increase.text = more ? text(langEnum.UI_UNION_BUILD_NEXT, more.join(', ')) : '';
  }
}

register({ UnionBuildView });
