/*
 * Shows the current run from ActivityModel.arena: plants, wins, hearts, rewards and the play
 * button's text. updateView redraws it all when the view is enabled, when the plants change and
 * when the activity's record arrives. The play button ends a finished run, asks for the picking
 * panel while places are free, or starts a search. During a search isMatching is set and the
 * parent node is faded out, until show or onCancelMatch brings it back. The wins and losses of the
 * last redraw are kept so that changes can be animated.
 */
import {
  Component,
  Label,
  type Node,
  register,
  ScrollView,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { MatchType } from '../../../proto/ProtoVO';
import { spin } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { onceCovered } from '../../battle/fightMatch/onceCovered';
import { Confetti } from '../../battle/result/Confetti';
import { MainEvent } from '../../main/main/MainEvent';
import { ActivityController } from '../activity/ActivityController';
import { ActivityId, ActivityOption } from '../activity/ActivityEnum';
import { ActivityEvent } from '../activity/ActivityEvent';
import { ActivityModel } from '../activity/ActivityModel';
import { ArenaAwardItem } from './ArenaAwardItem';
import { ArenaAwardGain } from './ArenaEnum';
import { ArenaEvent } from './ArenaEvent';
import { ArenaItemCP } from './ArenaItemCP';
import { arenaLevel, arenaLimits } from './arenaLevel';

const FADE = 0.5;
const RAYS_TURN = 12;
/** Seconds for the search to fade in or out. */
const COST_TIME = 0.3;
/** How much of the track stays in view before the next reward. */
const BEFORE = 1;

/** An arena run: its wins and losses, the rewards, and the way into the next battle. */
export class ArenaView extends Component {
  private readonly winDesc = this.bind('winDesc', Label);
  /** For players who have won everything there is to win. */
  private readonly rays = this.bind('rays');
  private readonly confetti = this.bind('confetti', Confetti);
  private readonly winNumLab = this.bind('winNumLab', Label);
  private readonly playLab = this.bind('playBtn/content/label', Label);
  /** Hearts are lost from the last one on. */
  private readonly lossNode = this.bind('lossNode').children.toReversed();
  private readonly itemList = this.bind('arenaItemList/itemList').children;
  private readonly awardScrollview = this.bind('awardScrollview', ScrollView);
  private readonly barBg = this.bind('awardScrollview/barBg');
  /** The last reward is always in view. */
  private readonly last = this.bind('last');
  private readonly _fightPlant: ArenaItemCP[] = [];
  /**
   * Kept in the order of gain_lists; updateAward relies on it to find a cell by its number of
   * wins.
   */
  private readonly _awardItem: ArenaAwardItem[] = [];
  /**
   * True from the start of a search until show or onCancelMatch. Meanwhile startGame ignores taps.
   */
  private isMatching = false;
  /**
   * The count at the last redraw. It starts at 0, so the first view of a run that already has wins
   * cheers as well.
   */
  private wins = 0;
  /** -1 until a run has been shown. */
  private losses = -1;

  override start(): void {
    spin(this.rays, RAYS_TURN);
    this.winDesc.text = gameUtil.getI18nString(langEnum.UI_ARENA_WINS);
    EventMgr.on(ArenaEvent.ARENA_GAIN_AWARD, this.updateAward, this);
    EventMgr.on(ArenaEvent.ARENA_UPDATE_FIGHT_PLANT, this.updateView, this);
    EventMgr.on(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, this.onEnter, this);
    EventMgr.on(MainEvent.MAIN_CANCELMATCH, this.onCancelMatch, this);
  }

  override onEnable(): void {
    // Back from a battle.
    this.show();
    this.updateView();
  }

  updateView(): void {
    const { arena } = ActivityModel;
    if (!arena) return;
    this.showPlants(arena.plant_bids);
    this.showAwards();
    this.updateWIn();
  }

  updateWIn(): void {
    const { show_win = 0, show_loss = 0, plant_bids = [] } = ActivityModel.arena ?? {};
    this.winNumLab.text = String(show_win);
    // Has to be set before cheer, which reads it to decide on the confetti.
    this.rays.active = show_win >= arenaLimits().wins;
    if (show_win > this.wins) this.cheer();
    this.wins = show_win;
    for (const [i, mark] of this.lossNode.entries()) {
      const lost = mark.child('lost');
      // The hearts are stored in reverse, so with one loss only index 0, the last heart on screen,
      // is marked.
      if (lost) lost.active = i < show_loss;
    }
    // The heart lost most recently. Without losses the index is -1 and there is nothing to shake.
    const broken = this.lossNode[show_loss - 1];
    // Shakes only for exactly one loss more than last time. Opening a run that already has two
    // losses compares 2 with -1 + 1 and stays still.
    if (broken && show_loss === this.losses + 1) shake(broken);
    this.losses = show_loss;
    const isPicking = plant_bids.length < this.itemList.length;
    // A finished run takes precedence over free places, in the same order as in startGame, so the
    // button's text matches what a tap does.
    const key = this.isOver()
      ? langEnum.UI_ARENA_OVER
      : isPicking
        ? langEnum.UI_ARENA_TITLE_TIP1
        : langEnum.UI_ARENA_START;
    this.playLab.text = gameUtil.getI18nString(key) ?? '';
  }

  /**
   * Wins count from 1 and cells from 0: the reward for 3 wins is at index 2. A number without a
   * cell is ignored.
   */
  updateAward(wins: number, status: number): void {
    this._awardItem[wins - 1]?.gainItem(status);
  }

  checkAward(): boolean {
    const gains = ActivityModel.arena?.gain_lists ?? [];
    return gains.some(({ get_status }) => get_status === ArenaAwardGain.gain);
  }

  startGame(event: TouchEvent): void {
    const { arena } = ActivityModel;
    if (!arena || this.isMatching) return;
    if (this.isOver()) this.end();
    else if (arena.plant_bids.length < this.itemList.length) {
      EventMgr.emit(ArenaEvent.ARENA_SELECT_PLANT);
    } else {
      // Read from the event now, so that the callback does not depend on the event's later state.
      const { currentTarget } = event;
      onceCovered(this, () => this.fight(currentTarget));
    }
  }

  onCancelMatch(type: MatchType): void {
    const { parent: root } = this.node;
    // Cancelled searches of other match types are ignored, as they did not hide this view.
    if (type !== MatchType.BATTLE_TYPE_COMPETITION || !root) return;
    // The fade-out may still be running and would work against the fade back in.
    stopTweens(root);
    tween(root).to(FADE, { opacity: 255 }).start();
    this.isMatching = false;
    ActivityModel.nowActivityId = 0;
    EventMgr.emit(MainEvent.SHOW_MAIN, true);
  }

  /** The record has arrived, perhaps after a battle. */
  private onEnter(id: number): void {
    if (id !== ActivityId.Arena) return;
    this.show();
    this.updateView();
  }

  /**
   * Makes the view visible at once, without a fade. Outside a search it does nothing, so it can be
   * called on every enable and every arrival of the record.
   */
  private show(): void {
    if (!this.isMatching) return;
    this.isMatching = false;
    const { parent: root } = this.node;
    if (!root) return;
    stopTweens(root);
    root.opacity = 255;
  }

  private isOver(): boolean {
    const { show_win = 0, show_loss = 0 } = ActivityModel.arena ?? {};
    const { wins, losses } = arenaLimits();
    // Either limit is enough. With limits of 12 wins and 3 losses, a run at 5 wins and 3 losses is
    // over.
    return show_win >= wins || show_loss >= losses;
  }

  /**
   * Ends the run at once if no reward is waiting. Otherwise the player has to confirm first, and
   * the request is sent only from that callback.
   */
  private end(): void {
    const end = () => ActivityController.send12204(ActivityId.Arena, ActivityOption.END);
    if (!this.checkAward()) end();
    else {
      const desc = gameUtil.getI18nString(langEnum.UI_ARENA_AWARD_NO_GAIN);
      uiManager.open(UIID.UINotify, { desc, confirmCallback: end });
    }
  }

  private fight(target: Node): void {
    const { parent: root } = this.node;
    // Checked again here because startGame passes this call on as a callback, and a search may
    // have begun before it runs.
    if (!root || this.isMatching) return;
    ActivityModel.nowActivityId = ActivityId.Arena;
    this.isMatching = true;
    tween(root).to(FADE, { opacity: 0 }).start();
    const type = MatchType.BATTLE_TYPE_COMPETITION;
    uiManager.open(UIID.UIFightMatchView, { type, target, costTime: COST_TIME });
  }

  private showPlants(plants: readonly number[]): void {
    for (const [i, bid] of plants.entries()) {
      const card = this._fightPlant[i] ?? ArenaItemCP.create(this.itemList[i]);
      this._fightPlant[i] = card;
      card.node.active = true;
      // Same bid, same card: skipping the bind keeps the entrance from replaying at each redraw.
      // No clickFun is given, so a tap opens the plant's window.
      if (card.getArgs()?.bid !== bid) card.bindArgs({ bid, lv: arenaLevel(), click: true });
    }
    for (const card of this._fightPlant.slice(plants.length)) card.node.active = false;
  }

  private showAwards(): void {
    const gains = ActivityModel.arena?.gain_lists ?? [];
    for (const [i, { gid, get_status, gains: things }] of gains.entries()) {
      const isLast = i === gains.length - 1;
      // The parent is chosen when the cell is created; later redraws only bind new values to it.
      const cell = this._awardItem[i] ?? ArenaAwardItem.create(isLast ? this.last : this.barBg);
      this._awardItem[i] = cell;
      // Shows only the first item of a reward, or zeros if the reward lists none.
      const [{ bid, bid_value } = { bid: 0, bid_value: 0 }] = things;
      cell.bindArgs({ bid, num: bid_value, isGain: get_status, rankNum: gid });
    }
    // The first reward not claimed yet, be it ready or still out of reach.
    const next = gains.findIndex(({ get_status }) => get_status !== ArenaAwardGain.over);
    const width = this._awardItem[0]?.node.width ?? 0;
    // Scrolls one cell short of that reward: for index 4 and cells 100 wide, x is (4 - 1) * 100 =
    // 300. The zero delay keeps the scroll out of the current call, in which the cells may just
    // have been created.
    this.scheduleOnce(() => this.awardScrollview.scrollTo({ x: (next - BEFORE) * width }), 0);
  }

  private cheer(): void {
    const { node } = this.winNumLab;
    stopTweens(node);
    node.scale = 1.6;
    tween(node).to(0.2, { scale: 1 }, 'sineIn').start();
    // The rays are on only when the wins have reached the limit, so the confetti and the jingle
    // are kept for that.
    if (!this.rays.active) return;
    this.confetti.play();
    AudioMgr.loadJingle('resultWin');
  }
}

/** Breaks a heart. */
function shake(heart: Node): void {
  const lost = heart.child('lost');
  if (!lost) return;
  // updateWIn has just switched the mark on. It is hidden during the shaking and comes back at the
  // end.
  lost.active = false;
  stopTweens(heart);
  // A tween stopped midway can leave the heart tilted.
  heart.angle = 0;
  // One swing takes 0.12 seconds. After the wait of 0.3 come three swings, so the mark appears
  // after about 0.66 seconds.
  const there = tween(heart).to(0.03, { angle: 7 }).to(0.06, { angle: -7 }).to(0.03, { angle: 0 });
  tween(heart)
    .wait(0.3)
    .repeat(there, 3)
    .call(() => {
      lost.active = true;
    })
    .start();
}

register({ ArenaView });
