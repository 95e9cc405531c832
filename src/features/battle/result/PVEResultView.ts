/*
 * Shows the result of a co-op battle and adds the reward of a video to it. `onOpen` takes the
 * player's round from the message and fills in the reward and both panels, and `enter` plays the
 * entrance. `cards` holds the total: the battle sets it, `onMore` raises it, and `showMore` writes
 * it to the label. Whether the video button is active also records if its reward may still be
 * added.
 */
import {
  type Frame,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
  type Vec2,
} from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { AdTypeEnum } from '../../../dataEnum/AdEDataEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr } from '../../../fight';
import type { SC10220, SC10610 } from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { spin } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { ADSwitchType, AdSwitchNode } from '../../common/components/AdSwitchNode';
import { AdEvent } from '../../gains/ad/AdEvent';
import { FriendController } from '../../people/friend/FriendController';
import { FriendModel } from '../../people/friend/FriendModel';
import { Confetti } from './Confetti';
import { leaveBattle } from './leaveBattle';
import { PVPPanelItem } from './PVPPanelItem';
import { ResultView } from './ResultView';

/** How many cards fly in as the reward of a video. */
const FLYING = 6;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIResultPVE]: SC10220 | null;
  }
}

/** The end of a co-op battle: how far the partners came, and what it earned them. */
export class PVEResultView extends ResultView {
  static override readonly stored: readonly string[] = ['panelFrame'];

  panelFrame: Frame | null = null;
  private readonly plantLabel = this.bind('plantLabel', Label);
  private readonly roundCountLabel = this.bind('roundCountLabel', Label);
  private readonly btns = this.bind('btns');
  private readonly block = this.bind('block');
  /** The partner's panel, then the player's own. */
  private readonly panels = [
    this.bind('partner', PVPPanelItem),
    this.bind('own', PVPPanelItem),
  ] as const;
  private readonly adBtn = this.bind('adBtn', AdSwitchNode);
  private readonly addFriendBtn = this.bind('addFriendBtn');
  private readonly light = this.bind('light');
  private readonly confetti = this.bind('confetti', Confetti);
  private readonly rewardIcon = this.bind('reward/content/icon', Sprite);
  private readonly fly = this.addComponent(FlyIcons);
  /** The cards earned by the battle. */
  private cards = 0;

  override start(): void {
    EventMgr.on(AdEvent.TEAM_RESULT, this.onMore, this);
    this.adBtn.switchType = Config.IsAD ? ADSwitchType.AD : ADSwitchType.ASSET;
    // The first entry of the cost, as an item and its amount. If the table has none, the amount is
    // left blank.
    const [item, amount] = EDataUtil.getAdCostByType(AdTypeEnum.TEAMRESULT)?.cost?.[0] ?? [];
    for (const way of this.ways) {
      EDataUtil.setItemSpriteFrame(way.find('assetSprite')?.getComponent(Sprite), item);
      UIUtil.setText(way.find('assetLabel'), amount ?? '');
    }
  }

  override onOpen(previous: number, message: SC10220 | null): void {
    const roles = message?.roles ?? [];
    // A player who left early has seen fewer rounds than their partner.
    const round = roles.find(({ role_id }) => role_id === RoleModel.id)?.round ?? 0;
    // No video is offered after a battle without a completed round for this player, or in the
    // tutorial.
    this.adBtn.node.active = round > 0 && !assetsMgr.checkIsTutorials();
    this.showReward(round);
    for (const role of roles)
      this.panels[role.role_id === RoleModel.id ? 1 : 0].setArgs(role, this.panelFrame, true);
    this.addFriendBtn.active = FriendModel.canAsk(this.partnerId);
    // Called last, so that the base class opens a view whose reward and panels are filled in.
    super.onOpen(previous, message);
  }

  override onClose(): void {
    for (const panel of this.panels) panel.unuse();
  }

  onCloseSelf(): void {
    leaveBattle();
  }

  openCalcHurt(): void {
    uiManager.open(UIID.UIHurtCalcView);
  }

  addFriend(): void {
    const { partnerId } = this;
    if (partnerId) FriendController.send11405(partnerId);
  }

  private get partnerId(): string | undefined {
    // Taken from the stored battle data, not from the message. It is undefined if nobody else took
    // part, and `addFriend` then sends nothing.
    return assetsMgr.endRolesData?.findLast(({ role_id }) => role_id !== RoleModel.id)?.role_id;
  }

  private get ways(): Node[] {
    // Leaves out the entries of `nodes` that are empty, so callers can use each node without a
    // check.
    return this.adBtn.nodes.flatMap((way) => way ?? []);
  }

  /** Rounds beyond the table pay as much as its last one. */
  private showReward(round: number): void {
    const rows = EDataUtil.getPVEAwardByRound() ?? {};
    // Integer keys are listed in ascending order, so the last value belongs to the highest round.
    // In a table up to round 30, round 35 gets the row of 30.
    const add = (rows[round] ?? Object.values(rows).at(-1))?.add ?? 0;
    this.roundCountLabel.text = gameUtil.getI18nString(langEnum.UI_HELD_ROUNDS, round);
    this.cards = add;
    this.plantLabel.text = `+ ${add}`;
    const part = EDataUtil.getAdStaticEData('co_ad_gain_per') ?? 0;
    // Takes the second value of the first entry, or 0 if there is none. With 15 cards, a part of
    // 0.5 and 2 more, the button promises 8 + 2, so "+10".
    const [[, more = 0] = []] = EDataUtil.getAdStaticEData('co_ad_gain_items') ?? [];
    for (const way of this.ways)
      UIUtil.setText(way.find('adNum'), `+${Math.ceil(add * part) + more}`);
  }

  /** The video's reward comes only once, but is reported again after a lost connection. */
  private onMore(items: SC10610['items']): void {
    // The button goes inactive with the first report, even before the cards have landed, so a
    // repeated one isn't added twice.
    if (!this.adBtn.node.active) return;
    for (const { item_bid, num } of items) {
      if (item_bid === AssetVOCodeType.CARD) this.cards += num;
    }
    // The place of the visible card has to be read before the button that contains it is switched
    // off below.
    const offered = this.ways.find(({ live }) => live)?.find('card');
    this.fly.target = this.rewardIcon;
    // All the cards start from the same point, so the one position is repeated.
    this.fly.starts = offered ? Array<Vec2>(FLYING).fill(offered.toWorld()) : [];
    this.adBtn.node.active = false;
    // The new total appears when the flight calls back. With no card to start from it is written
    // at once, so the label is updated either way.
    if (offered) this.fly.fly(this.showMore);
    else this.showMore();
  }

  /**
   * An arrow function, because it is passed on as a callback and still needs `this`.
   */
  private readonly showMore = (): void => {
    const { node } = this.plantLabel;
    this.plantLabel.text = `+ ${this.cards}`;
    stopTweens(node);
    tween(node).to(0.12, { scale: 1.5 }, 'sineOut').to(0.2, { scale: 1 }, 'sineIn').start();
  };

  protected enter(): void {
    AudioMgr.loadJingle('resultTeam');
    const { block, btns, light } = this;
    const rest = [this.adBtn.node, btns];
    // Stopped before the scales are set to 0, or a tween left from an earlier entrance would go on
    // changing them.
    for (const node of [block, light, ...rest]) stopTweens(node);
    for (const node of [block, ...rest]) node.scale = 0;
    spin(light, 12);
    const showButtons = () => {
      for (const node of rest) {
        tween(node).wait(0.2).to(0.4, { scale: 1.08 }, 'sineOut').to(0.1, { scale: 1 }).start();
      }
    };
    tween(block)
      .to(0.4, { scale: 1.04 }, 'sineOut')
      .to(0.1, { scale: 1 })
      .call(() => {
        // Buttons and confetti wait for the panel, which takes 0.5 seconds to pop in. The buttons
        // start to grow 0.2 seconds after that.
        showButtons();
        this.confetti.play();
      })
      .start();
  }
}

register({ PVEResultView });
