/*
 * Shows three tabbed lists (versus, co-op teams and season rewards) with a podium and the player's
 * own row. Opening the view draws what RankModel already holds and asks the server for fresh data;
 * UPDATE_DATA then leads back to setListView, which redraws everything from the model. The field
 * rankType decides which list, podium and season details are visible. The tabs, the ListView2
 * nodes, the row counts and the module's lists share one order, so they must be changed together.
 */
import { Label, type Node, register, Toggle, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { BaseView } from '../../../ui/BaseView';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { breathe } from '../../../ui/endless';
import { ListView2 } from '../../../ui/lists/ListView2';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { PlayerCP } from '../../common/components/PlayerCP';
import { RedPoint } from '../../common/components/RedPoint';
import { PlantModel } from '../../garden/plant/PlantModel';
import { DeckCards } from './DeckCards';
import { RankController } from './RankController';
import { RankEvent, rankType } from './RankEvent';
import { RankModel } from './RankModel';
import { RankRewardItemCP } from './RankRewardItemCP';
import { rankItem } from './rankItem';
import { TeamRankItem } from './TeamRankItem';

/** The lists, in the order of their tabs. */
const lists = [rankType.Fight, rankType.Team, rankType.TeamReward];

/** How far the best three rise, in units and seconds. */
const LOW = 60;
const BETWEEN = 0.12;
const RISING = 0.25;
const OWN_RISING = 0.2;

const text = (key: ViewKey, ...values: number[]) => gameUtil.getI18nString(key, ...values);

/** The rankings of versus battles and of a season's co-op teams. */
export class RankView extends BaseView {
  private readonly tabs = ['fightBtn', 'teamBtn', 'rewardBtn'].map((name) =>
    this.bind(`tabs/${name}`, Toggle),
  );
  private readonly lists = ['listView1', 'listView2', 'listView3'].map((name) =>
    this.bind(name, ListView2),
  );
  private readonly podium = this.bind('podium');
  /** The first three places. */
  private readonly best = [1, 2, 3].map((place) => this.bind(`podium/place${place}`, PlayerCP));
  private readonly decks = [1, 2, 3].map((place) =>
    this.bind(`podium/place${place}/deck`, DeckCards),
  );
  private readonly own = this.bind('own', rankItem);
  private readonly season = this.bind('season');
  private readonly seasonEnd = this.bind('season/end');
  private readonly rounds = this.bind('season/rounds', Label);
  private readonly stall = this.bind('season/stall', Label);
  private readonly timeLabel = this.bind('season/end/timeLabel', Label);
  private readonly rankReard = this.bind('rankReard');
  private rankType = rankType.Fight;
  private countdown: CountdownCP | null = null;

  override onOpen(): void {
    this.setRootTitle(text(langEnum.UI_RANK_NAME));
    this.root?.showLightBG(false);
    this.countdown = this.timeLabel.addComponent(CountdownCP);
    // The listeners are in place before the requests below, so their replies find the view ready
    // to redraw.
    EventMgr.on(RankEvent.OPEN_TEAM_RANK, this.onTeamBtn, this);
    EventMgr.on(RankEvent.UPDATE_DATA, this.setListView, this);
    EventMgr.on(RankEvent.Rank_Red_Data, this.rankReward, this);
    // It comes with every new day, which may begin a new season.
    EventMgr.on(RankEvent.Rank_Red_Data, () => RankController.send11101(), this);
    const [, teamTab] = this.tabs;
    if (teamTab) {
      RedPoint.createByUrl1(teamTab.node, [RankEvent.Rank_Red_Data], () => RankModel.getIsGet());
    }
    breathe(this.rankReard, 1.1);
    RankController.send11100();
    RankController.send11101();
    // A season's reward is waiting there.
    if (RankModel.getIsGet()) this.onTeamBtn();
    else this.setListView();
    this.rise();
  }

  /** The player has chosen a tab. */
  onTab(): void {
    // With no tab checked, findIndex gives -1, the lookup is undefined and the versus list is
    // chosen.
    this.rankType = lists[this.tabs.findIndex((tab) => tab.checked)] ?? rankType.Fight;
    this.setListView();
  }

  onTeamBtn(): void {
    this.rankType = rankType.Team;
    this.setListView();
  }

  setListView(): void {
    // The podium takes the first three versus places, so 10 roles leave 7 rows, and fewer than
    // three give 0 instead of a negative count.
    const counts = [
      Math.max((RankModel.fightLocal?.roles.length ?? 0) - this.best.length, 0),
      RankModel.teamtLocal?.roles.length ?? 0,
      Object.keys(EDataUtil.getRankReward() ?? {}).length,
    ];
    // Keeps the tabs in step when the list was chosen by code, as onTeamBtn does.
    for (const [i, tab] of this.tabs.entries()) if (lists[i] === this.rankType) tab.checked = true;
    // Faces appear one after the other, the best players' first.
    this.showBest();
    for (const [i, list] of this.lists.entries()) {
      list.node.active = lists[i] === this.rankType;
      // Hidden lists keep their old count; they get a new one when setListView next runs with
      // their tab chosen.
      if (!list.node.active) continue;
      list.count = counts[i] ?? 0;
    }
    this.rankReward();
    this.labelInfo();
  }

  /** Fills a row of the current list. Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    // Row 1 of the versus list is roles[1 - 1 + 3], the fourth place, because the podium shows the
    // first three. Row 1 of the teams is roles[0].
    const versus = RankModel.fightLocal?.roles[index - 1 + this.best.length];
    const team = RankModel.teamtLocal?.roles[index - 1];
    const reward = EDataUtil.getRankReward(index);
    // All three sources are looked up whichever list asks. The component found on the row's node
    // decides which data it takes, and the optional calls skip the others.
    if (versus) node.getComponent(rankItem)?.setDate(versus);
    if (team) node.getComponent(TeamRankItem)?.setDate(team);
    if (reward) node.getComponent(RankRewardItemCP)?.setDate(reward);
  }

  /** Shows the player's own place. */
  labelInfo(): void {
    const isVersus = this.rankType === rankType.Fight;
    const { fightLocal, teamtLocal } = RankModel;
    const { id, lev, name, sex, headAdorn, danLev } = RoleModel;
    const deck = PlantModel.getGroups(PlantModel.groupID) ?? [];
    // Groups without a plant are dropped, so the cards close up instead of leaving a gap.
    const plants = deck.flatMap((group) => {
      const bids = PlantModel.getPlant(group)?.bid;
      return bids ? { bids, evo: Number(PlantModel.isEvolved(group)) } : [];
    });
    // The own row is built from the player's local data, since the replies carry just a place and
    // a value. On the other tabs there is no change, no deck and no score, which makes rankItem
    // hide those parts. Before the reply comes, the place is 0 and shows as unranked.
    this.own.setDate({
      ...{ id, name, sex: sex ?? 0, lev: danLev ?? 0, lv: lev ?? 1 },
      index: (isVersus ? fightLocal : teamtLocal)?.my_index ?? 0,
      chg_index: isVersus ? this.ownChange : undefined,
      list: [...(headAdorn ?? [])].map(([type1, adorn_id]) => ({ type1, adorn_id })),
      plants: isVersus ? plants : [],
      ...(isVersus && { first: fightLocal?.my_value ?? RoleModel.asset.score }),
    });
    this.season.active = !isVersus;
    this.rounds.text = text(langEnum.UI_ROUND_CNT, teamtLocal?.my_value ?? 0);
    const { stall = 0 } = teamtLocal ?? {};
    this.stall.text = stall > 0 ? text(langEnum.UI_CURRTEAMREWARD, stall) : '';
    // Without a reply there is no end time to count down to, so the countdown is left alone.
    if (teamtLocal) {
      this.countdown?.setTimestamp(teamtLocal.end_time, text(langEnum.UI_TEAMRANKTIME));
    }
  }

  /** Places gained since midnight, if the player is on the list. */
  private get ownChange(): number | undefined {
    // The own change comes from the player's entry in the list. It is undefined for a player who
    // isn't there, and the row then shows no arrow.
    return RankModel.fightLocal?.roles.find(({ id }) => id === RoleModel.id)?.chg_index;
  }

  private showBest(): void {
    this.podium.active = this.rankType === rankType.Fight;
    for (const [i, place] of this.best.entries()) {
      const who = RankModel.fightLocal?.roles[i];
      // With two ranked players, the third place is hidden rather than left with old content.
      place.node.active = !!who;
      if (!who) continue;
      place.show({ ...who, face_id: who.list, score: who.first });
      this.decks[i]?.show(who.plants);
    }
  }

  /** Raises the podium, starting with the third place, and the player's own row from below. */
  private rise(): void {
    for (const [i, { node }] of this.best.entries()) {
      // The resting height is read before the node is lowered, as the tween has to end there.
      const { y } = node;
      Object.assign(node, { y: y - LOW, opacity: 0 });
      tween(node)
        .wait((this.best.length - i) * BETWEEN)
        .to(RISING, { y, opacity: 255 }, 'cubicOut')
        .start();
    }
    const own = this.own.node;
    const { y } = own;
    // The row starts lower by its own height and sets off after 0.24 seconds, together with the
    // second place.
    Object.assign(own, { y: y - own.height, opacity: 0 });
    tween(own)
      .wait(2 * BETWEEN)
      .to(OWN_RISING, { y, opacity: 255 }, 'sineOut')
      .start();
  }

  rankReward(): void {
    // The reward node and the season's end take turns: exactly one of them is active. This runs on
    // Rank_Red_Data and on each redraw, as both the status and the tab matter.
    this.rankReard.active = RankModel.getIsGet() === 1 && this.rankType === rankType.Team;
    this.seasonEnd.active = !this.rankReard.active;
  }

  take(): void {
    // Nothing changes here yet. The reply updates the status and emits Rank_Red_Data, which runs
    // rankReward.
    RankController.send11310();
  }
}

register({ RankView });
