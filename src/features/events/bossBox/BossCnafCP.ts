/*
 * Shows what medals beyond the last level earn. `start` writes the fixed texts, the rate among
 * them, then subscribes and calls `setCoinNum`, which works out the gold anew whenever the medals
 * or the season's data change.
 */
import { Component, Label, type Node, RichText, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { BossBoxEvent } from './BossBoxEvent';
import { BossBoxModel } from './BossBoxModel';

const PREFAB = 'ui/prefabs/bossBox/BossCnaf';

/** The vault behind the last level: further medals fill it with gold. */
export class BossCnafCP extends Component {
  private readonly desc = this.bind('desc', Label);
  private readonly limitDesc = this.bind('limitDesc', Label);
  private readonly richDesc = this.bind('richDesc', RichText);

  static create(parent: Node): BossCnafCP {
    return makeCell(BossCnafCP, PREFAB, parent);
  }

  override start(): void {
    this.richDesc.text = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_DESC_TIPS);
    const rate = EDataUtil.getScreenRewardStaticEData('boss_chest_reward');
    const last = BossBoxModel.levels.at(-1);
    // Without a rate or a last level there is nothing to calculate, so the cell keeps just its
    // general description and doesn't subscribe.
    if (!rate || !last) return;
    const [medals, [item, amount]] = rate;
    const name = EDataUtil.getItemName(item) ?? '';
    this.desc.text = gameUtil.getI18nString(
      langEnum.UI_BOSS_BOX_TIPS_DESC2,
      last.lev,
      medals,
      amount,
      name,
    );
    EventMgr.on(BossBoxEvent.UPDATE_MEDAL, this.setCoinNum, this);
    // New season data replaces the medal count without emitting UPDATE_MEDAL, so both events are
    // needed.
    EventMgr.on(BossBoxEvent.UPDATE_DATA, this.setCoinNum, this);
    this.setCoinNum();
  }

  setCoinNum(): void {
    // The fallbacks keep the sum below valid without a table: dividing by 1 and multiplying by 0
    // gives 0 gold.
    const [medals = 1, [, amount] = [0, 0]] =
      EDataUtil.getScreenRewardStaticEData('boss_chest_reward') ?? [];
    const most = EDataUtil.getScreenRewardStaticEData('boss_chest_max_coin') ?? 0;
    const beyond = BossBoxModel.num - (BossBoxModel.levels.at(-1)?.medal_require ?? 0);
    // Only full portions count. With the last level at 1000 medals, 1075 owned and 50 gold per 20
    // medals, 75 are beyond, which makes 3 portions and 150 gold, up to `most`. Below the last
    // level, `beyond` is negative and is raised to 0.
    const gold = Math.min(Math.floor(Math.max(beyond, 0) / medals) * amount, most);
    this.limitDesc.text = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_LIMIT, gold, most);
  }
}

register({ BossCnafCP });
