import { Label, type Node, register, Toggle } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { ListView2 } from '../../../ui/ListView2';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RankController } from './RankController';
import { RankEvent } from './RankEvent';
import { RankModel } from './RankModel';
import { RankRewardItemCP } from './RankRewardItemCP';
import { rankItem } from './rankItem';
import { TeamRankItem } from './TeamRankItem';

/** The lists, in the order of their tabs. */
enum rankType {
  Fight = 0,
  Team = 1,
  TeamReward = 2,
}

const text = (key: string, ...values: number[]) => gameUtil.getI18nString(key, ...values);

/** Who stands where: in versus battles, and together in a season. */
export class RankView extends BaseView {
  private readonly tabs = ['fightBtn', 'teamBtn', 'rewardBtn'].map((name) =>
    this.bind(`tabs/${name}`, Toggle),
  );
  private readonly lists = ['listView1', 'listView2', 'listView3'].map((name) =>
    this.bind(name, ListView2),
  );
  private readonly currRankNum = this.bind('currRankNum', Label);
  private readonly currNumLabel = this.bind('currNumLabel', Label);
  private readonly cup = this.bind('cup');
  private readonly season = this.bind('season');
  private readonly timeLabel = this.bind('season/timeLabel', Label);
  private readonly rankReard = this.bind('rankReard');
  private rankType = rankType.Fight;
  private countdown: CountdownCP | null = null;

  override onOpen(): void {
    this.setRootTitle(text(langEnum.UI_RANK_NAME));
    this.root?.showLightBG(false);
    this.countdown = this.timeLabel.addComponent(CountdownCP);
    EventMgr.on(RankEvent.OPEN_TEAM_RANK, this.onTeamBtn, this);
    EventMgr.on(RankEvent.UPDATE_DATA, this.setListView, this);
    EventMgr.on(RankEvent.Rank_Red_Data, this.rankReward, this);
    RankController.send11100();
    RankController.send11101();
    // The reward of a season waits there.
    if (RankModel.getIsGet()) this.onTeamBtn();
    else this.setListView();
  }

  /** The player has chosen a tab. */
  onTab(): void {
    this.rankType = Math.max(
      this.tabs.findIndex((tab) => tab.checked),
      0,
    );
    this.setListView();
  }

  onTeamBtn(): void {
    this.rankType = rankType.Team;
    this.setListView();
  }

  setListView(): void {
    const counts = [
      RankModel.fightLocal?.roles.length ?? 0,
      RankModel.teamtLocal?.roles.length ?? 0,
      Object.keys(EDataUtil.getRankReward() ?? {}).length,
    ];
    for (const [i, tab] of this.tabs.entries()) if (i === this.rankType) tab.checked = true;
    for (const [i, list] of this.lists.entries()) {
      list.node.active = i === this.rankType;
      if (i !== this.rankType) continue;
      list.count = counts[i] ?? 0;
      list.refreshView();
    }
    this.rankReward();
    this.labelInfo();
  }

  /** Fills a row of the list that is shown; they count from 1. */
  renderHandler(node: Node, index: number): void {
    const versus = RankModel.fightLocal?.roles[index - 1];
    const team = RankModel.teamtLocal?.roles[index - 1];
    const reward = EDataUtil.getRankReward(index);
    if (versus) node.getComponent(rankItem)?.setDate(versus);
    if (team) node.getComponent(TeamRankItem)?.setDate(team);
    if (reward) node.getComponent(RankRewardItemCP)?.setDate(reward);
  }

  /** Where the player stands himself. */
  labelInfo(): void {
    const isVersus = this.rankType === rankType.Fight;
    const { fightLocal, teamtLocal } = RankModel;
    const own = isVersus ? fightLocal : teamtLocal;
    const place = own?.my_index ?? 0;
    const key = isVersus ? langEnum.UI_CURRRANKNUM : langEnum.UI_CURRTEAMNUM;
    this.currRankNum.text = place > 0 ? text(key, place) : text(langEnum.UI_RANK_NOT_IN);
    const value = own?.my_value ?? 0;
    this.currNumLabel.text = isVersus ? String(value) : text(langEnum.UI_ROUND_CNT, value);
    this.cup.active = isVersus;
    this.season.active = !isVersus;
    if (teamtLocal) {
      this.countdown?.setTimestamp(teamtLocal.end_time, text(langEnum.UI_TEAMRANKTIME));
    }
  }

  rankReward(): void {
    this.rankReard.active = RankModel.getIsGet() === 1 && this.rankType !== rankType.Fight;
  }

  take(): void {
    RankController.send11310();
  }
}

register({ RankView });
