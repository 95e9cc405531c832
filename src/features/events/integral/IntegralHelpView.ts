/*
 * Shows how many trophies the player will have after the season and lists the tiers that lower
 * them. onOpen reads the tier table, keeps the tiers with a reset value in _dates, and works out
 * the player's own result. The virtual list then asks renderHandler for its rows, which come from
 * _dates by index.
 */
import { Label, type Node, register, VirtualList } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { IntegralHelpItemCP } from './IntegralHelpItemCP';
import { IntegralModel, type Tier } from './IntegralModel';

/** The line height of the rules, by language. */
const lineHeights: Readonly<Record<string, number>> = { en: 31, ch: 45, tcn: 45 };

/** What happens to the trophies when the season ends. */
export class IntegralHelpView extends BaseView {
  private readonly listView = this.bind('listView', VirtualList);
  private readonly desc = this.bind('desc', Label);
  private readonly score = this.bind('score', Label);
  private _dates: readonly Tier[] = [];

  override start(): void {
    this.root?.showLightBG(false);
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_INTE_HELP_TITLE));
  }

  override onOpen(): void {
    const tiers = Object.values<Tier>(EDataUtil.getLevelDauanEData() ?? {});
    if (tiers.length === 0) {
      IntegralModel.note('没有表数据');
      return;
    }
    this.desc.lineHeight = lineHeights[gameUtil.LANGUAGE] ?? 35;
    const { score } = RoleModel.asset;
    this._dates = tiers.filter(({ reset }) => reset > 0);
    // The last match is the highest tier reached, provided the table lists tiers by rising
    // condition. With conditions 1000 and 2000, a score of 2500 meets both and takes the second.
    const reached = this._dates.findLast(({ condition }) => score >= condition);
    // Below the first such tier nothing is reset, so the current score is shown.
    this.score.text = gameUtil.grouped(reached?.reset ?? score);
    // Set after _dates is filled, because renderHandler takes its tiers from there.
    this.listView.numItems = this._dates.length;
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  renderHandler(node: Node, index: number): void {
    const tier = this._dates[index];
    if (tier) node.getComponent(IntegralHelpItemCP)?.bindArgs(tier);
  }
}

register({ IntegralHelpView });
