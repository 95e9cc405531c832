import { Label, ProgressBar, register, Sprite } from '../../../../engine';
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

/** What the union's members build together, and what it gives them. */
export class UnionBuildView extends BaseView {
  private readonly query = this.bind('head/query');
  private readonly house = this.bind('head/house', Sprite);
  private readonly unionLev = this.bind('head/unionLev', Label);
  private readonly proBar = this.bind('head/proBar', ProgressBar);
  private readonly BarLab = this.bind('head/proBar/label', Label);
  private readonly attrDesc = this.bind('head/attrDesc', Label);
  private readonly increase = this.bind('head/increase', Label);
  private readonly rows = [1, 2, 3].map((id) => this.bind(`rows/row${id}`, UnionBuildItemCP));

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

  private updateView(): void {
    const { nuionBuild: state } = UnionModel;
    const level = state && EDataUtil.getUnionLevEData(state.lev);
    if (!state || !level) return;
    EDataUtil.setSpriteFrame(this.house, houseOf(state.lev));
    this.unionLev.text = text(langEnum.UI_UNION_BUILD_LVE, state.lev);
    this.proBar.progress = level.exp ? state.exp / level.exp : 1;
    this.BarLab.text = level.exp ? `${state.exp}/${level.exp}` : 'MAX';
    this.showBonus(state.lev);
    for (const [i, row] of this.rows.entries()) {
      const building = state.build_list[i];
      row.node.active = building !== undefined;
      if (building) row.updateView(building);
    }
  }

  /** What holds now, and how much more the next level brings. */
  private showBonus(lev: number): void {
    const [pair] = EDataUtil.getUnionLevEData(lev)?.attr ?? [];
    const [next] = EDataUtil.getUnionLevEData(lev + 1)?.attr ?? [];
    if (!pair) return;
    const shown = (amount: number) => EDataUtil.attr2Str([pair[0], amount])?.[1] ?? '';
    this.attrDesc.text = text(langEnum.UI_UNION_BUILD_BONUS, shown(pair[1]));
    this.increase.text = next ? text(langEnum.UI_UNION_BUILD_NEXT, shown(next[1] - pair[1])) : '';
  }
}

register({ UnionBuildView });
