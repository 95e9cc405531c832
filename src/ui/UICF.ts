/*
 * Builds, once when the module loads, a lookup table from view id to the settings needed to open
 * that view. Four small helpers form a chain: the plainest makes the base entry, the next adds
 * touch blocking to it, and two more add a parent frame on top of that. Each table row is one
 * helper call, so choosing the helper decides blocking and frame together. The battle table is a
 * shallow copy with one row replaced; its other rows are the same entry objects, so changing one
 * in place would show in both tables.
 */
import { UIID } from './UIID';
import { UILayer } from './UILayer';
import type { ViewEntry } from './ViewEntry';

/**
 * These constants must be set before the table below is built, because its rows read them while
 * the module loads; the helpers are hoisted, but the constants they use are not. Inside this
 * module `Window` means the layer, not the browser's global of that name. It is also the default
 * layer of the helpers, so a row names it only when preloads follow: they come after the layer by
 * position, and a path in second place would be taken for the layer.
 */
const { Bottom, Static, Window, Window2, Notice, TopWindow, Guide } = UILayer;
/**
 * The layer belongs to the entry and not to the prefab, so one prefab can serve several ids at
 * different heights. `common/Notify` is such a case: `UINotify` puts it on `Notify`, while
 * `UIUpgradeNotify`, `UITopNotify` and `UIScopeNotify` put it on `TopNotify`. A change to that
 * prefab therefore reaches all four dialogs.
 */
const { Notify, Load, TopNotify, Message } = UILayer;

/**
 * Written as a full path because the helpers put it into `parent` as it stands, without passing it
 * through `resource`. The short form `common/ViewRoot1` would work as a prefab argument, but here
 * it would stay without its `ui/prefabs/` prefix.
 */
const FRAME = 'ui/prefabs/common/ViewRoot1';
/**
 * Also a full path, for the same reason. Just two rows get this frame, `UITask` and
 * `UIUnionCreate`; another view moves to it by changing its helper from `framed` to `claiming`,
 * with the arguments left alone.
 */
const CLAIM_FRAME = 'ui/prefabs/common/ClaimRoot';

/** Full paths are kept; short ones are relative to the folder of prefabs. */
const resource = (path: string) => (/^(ui|autoAnim)\//.test(path) ? path : `ui/prefabs/${path}`);

/** `preloads` are loaded before the view opens. */
function view(prefab: string, uiLayer: UILayer = Window, ...preloads: string[]): ViewEntry {
  // With no preloads the list is empty, not undefined. Order is kept and each path is resolved by
  // itself, so the two kinds can be mixed: for `UIMain`, `ui/atlas/main/` stays as it is and
  // `main/MainMenu` becomes `ui/prefabs/main/MainMenu`. `map` also hands the index to `resource`,
  // which ignores it; a second parameter added there would receive that index. A short path must
  // not begin with `ui/` or `autoAnim/`, or it would be taken for a full one and get no prefix.
  return { prefab: resource(prefab), uiLayer, preloadRes: preloads.map(resource) };
}

/** A view that blocks touches on the views below. */
function blocking(...args: Parameters<typeof view>): ViewEntry {
  // The parameter type is derived from `view`, so the default layer and the open-ended preloads
  // carry over, and a change to that signature reaches this helper and the two built on it. The
  // spread makes a new object for each call, so no two rows share an entry. Entries made by `view`
  // alone don't have `preventTouch` at all: it is undefined there, not false.
  return { ...view(...args), preventTouch: true };
}

/** A view inside the common window frame. */
function framed(...args: Parameters<typeof view>): ViewEntry {
  // Starting from `blocking` means that a framed view can't be had without touch blocking. For
  // example, `framed('tip/CostTip')` gives the prefab `ui/prefabs/tip/CostTip`, the layer
  // `Window`, an empty preload list, `preventTouch` true and this frame as `parent`. The frame
  // itself isn't put into `preloadRes`, which holds just what the row lists. Rows made by `view`
  // or `blocking` have no `parent`.
  return { ...blocking(...args), parent: FRAME };
}

/** Like `framed`, but the frame also shows the wallet: for views that give rewards or cost diamonds. */
function claiming(...args: Parameters<typeof view>): ViewEntry {
  // Builds on `blocking` and not on `framed`, since an entry has room for one `parent` and this
  // one takes the place of the common frame. `UITask` shows the whole path: its prefab becomes
  // `ui/prefabs/adventure/AdventureView`, `task/TaskItem` gets the same prefix, its icon and atlas
  // paths are kept, and then blocking and the frame are added. The layer has to be named there
  // because preloads follow it.
  return { ...blocking(...args), parent: CLAIM_FRAME };
}

/** All views, with their prefabs, layers, frames and preloaded resources. */
export const UICF: Readonly<Record<UIID, ViewEntry>> = {
  [UIID.UILauncher]: view('launcher/Launcher', Window2),
  [UIID.UILoginSDK]: view('login/LoginSDK', Window2),
  [UIID.UILoginSelectSrv]: framed('login/LoginSelectSrv', Window2),
  [UIID.UILoginCreateRole]: framed('login/LoginCreateRoleView'),
  [UIID.UILoad]: blocking('load/Load', Load, 'autoAnim/anim/1002/play', 'autoAnim/anim/1003/play'),
  [UIID.UIMessage]: view('message/Message', Message),
  [UIID.UINotify]: framed('common/Notify', Notify),
  [UIID.UIUpgradeNotify]: framed('common/Notify', TopNotify),
  [UIID.UIMain]: view('main/Main', Static, 'ui/atlas/main/', 'main/MainMenu', 'common/HeadItem'),
  [UIID.UIPlantTip]: framed(
    'plant/PlantTip',
    TopWindow,
    'plant/PlantTipAttr',
    'plant/PlantExpItem',
    'plant/PlantUpgrade',
    'ui/atlas/plant/',
  ),
  [UIID.UIPlantShowTip]: view('plant/PlantShowTip'),
  [UIID.UIPlantMainReplace]: blocking('plant/PlantMainReplace', Window, 'plant/PlantExpItem'),
  [UIID.UIPlantUpgrade]: blocking('plant/PlantUpgrade', TopWindow),
  [UIID.UIBoxTip]: framed('tip/BoxTip', Window, 'ui/atlas/ad/', 'ui/icons/common/'),
  [UIID.UIItemCostTip]: framed('tip/ItemCostTip'),
  [UIID.UICostTip]: framed('tip/CostTip'),
  [UIID.UIDescTip]: view('tip/DescTip'),
  [UIID.UIBoxGain]: blocking('box/BoxGain', TopWindow, 'box/GainItem'),
  [UIID.UITask]: claiming(
    'adventure/AdventureView',
    Window,
    'ui/icons/task/',
    'task/TaskItem',
    'ui/atlas/task/',
  ),
  [UIID.UIPushGain]: blocking('push/PushGain', TopWindow, 'box/GainItem'),
  [UIID.UIChat]: framed('chat/Chat', Window, 'chat/ChatItem', 'ui/atlas/chat/'),
  [UIID.UIChatChannel]: blocking('chat/ChatChannel', Window, 'chat/ChatChannelItem'),
  [UIID.UIChatSubChannel]: framed('chat/ChatSubChannel'),
  [UIID.UIChatEmoji]: blocking('chat/ChatEmoji', Window, 'ui/icons/emoji/'),
  [UIID.UIResultPVP]: view(
    'result/PVPResult',
    TopWindow,
    'result/ADResultItem',
    'result/StrengThenItem',
  ),
  [UIID.UIResultShare]: view('result/Result'),
  [UIID.UIRandomBoss]: view('fightMain/RandomBossView', TopWindow),
  [UIID.UIIntegral]: view('integral/IntegralView', Window, 'integral/IntegralAwardItem'),
  [UIID.UIPersonalInfo]: framed('personalInfo/PersonalInfoView', Window, 'personalInfo/ScroeItem'),
  [UIID.UINotice]: view('notice/NoticeView', Notice),
  [UIID.UIUpdateNotification]: framed('notice/UpdateNotification', Notice),
  [UIID.UIRank]: framed(
    'rank/RankView',
    Window,
    'ui/atlas/rank/',
    'rank/TeamRankItem',
    'rank/TeamRankItem2',
  ),
  [UIID.UIFightRecord]: framed('fightRecord/fightRecordView', Window, 'ui/atlas/fightRecord/'),
  [UIID.UISetting]: framed('setting/SettingView', Window, 'setting/SettingItem'),
  [UIID.UIEmail]: framed(
    'email/EmailView',
    Window,
    'ui/atlas/mail/',
    'email/Item',
    'ui/icons/skin/',
  ),
  [UIID.UIResultPVE]: view('result/PVEResult', TopWindow),
  [UIID.UILang]: framed('setting/LangView'),
  [UIID.UICDKEY]: framed('setting/CDKEYView'),
  [UIID.UISever]: framed('setting/severView'),
  [UIID.UIProducer]: view('setting/ProducerView'),
  [UIID.UIGift]: blocking('gift/GiftView', Window, 'gift/GiftMenu', 'gift/GiftDay'),
  [UIID.UIDaily]: blocking('dailyWelfare/DailyWelfare'),
  [UIID.UIPlantGuide]: framed('plant/PlantGuideView'),
  [UIID.UIPlantSource]: framed('plant/PlantSourceView', TopWindow, 'plant/PlantSourceItem'),
  [UIID.UIPlantDirBuy]: framed('plant/PlantDirBuyView'),
  [UIID.UIApplyBtnList]: view('main/ApplyBtnNode'),
  [UIID.UILevUp]: blocking('integral/LevUpView', TopWindow),
  [UIID.UIObtainPlantSkin]: blocking('plant/ObtainPlantSkin', Window, 'plant/PlantSkinItem'),
  [UIID.UINoticeText]: framed('notice/NoticeTextView', Notice),
  [UIID.UIChatPlayerInfo]: view('chat/ChatPlayerInfo'),
  [UIID.UIChatWorldChannelView]: view('chat/ChatWorldChannel'),
  [UIID.UIChatCreateGame]: framed('chat/CreateGame'),
  [UIID.UIChatInviteGame]: blocking('chat/InviteGame'),
  [UIID.UIFriendAddView]: framed(
    'friend/FriendAddView',
    Window,
    'friend/FriendAddItem',
    'ui/atlas/chat/',
  ),
  [UIID.UIWishBoxTip]: framed('tip/WishBoxTip'),
  [UIID.UIMatchView]: blocking('arena/MatchView'),
  [UIID.UIArenaTipsView]: framed(
    'arena/ArenaTipsView',
    Window,
    'arena/ArenaTipsItem',
    'ui/icons/activityTip/',
  ),
  [UIID.UIFightMatchView]: blocking('fightMain/FightMatchNode'),
  [UIID.UILoginWelfareWin]: blocking(
    'loginWelfare/LoginWelfare',
    Window,
    'loginWelfare/LoginItem',
    'ui/atlas/loginwelfare/',
  ),
  [UIID.UIPushGiftOpen]: view('pushGift/PushGiftOpen'),
  [UIID.UIPushGift]: blocking(
    'pushGift/PushGift',
    Window,
    'pushGift/PushGiftItem',
    'pushGift/PushGiftMenu',
  ),
  [UIID.UIBossInfo]: blocking('bossInfo/BossInfoView', TopWindow),
  [UIID.UITopNotify]: framed('common/Notify', TopNotify),
  [UIID.UIGrowthFund]: blocking(
    'growthFund/GrowthFund',
    Window,
    'growthFund/GrowthFundItem',
    'growthFund/GrowthFundMenu',
  ),
  [UIID.UILoginTouch]: blocking('login/LoginTouch', Window2),
  [UIID.UIAdventureSelect]: framed('adventure/AdventurePlantView'),
  [UIID.UIHeadAdorn]: framed(
    'headInfo/HeadAdornInfo',
    Window,
    'headInfo/HeadAdornItem',
    'common/HeadItem',
  ),
  [UIID.UILIMITCHECK]: framed('shop/LimitCheck', Window, 'shop/LimitCheckItem'),
  [UIID.UIITEMDESC]: framed('tip/ItemDescTip', TopWindow),
  [UIID.UIGemMain]: framed('plant/GemMain', Window, 'plant/GemItem', 'ui/atlas/gem/'),
  [UIID.UIGemTips]: framed('plant/GemTips', Window, 'plant/GemItem'),
  [UIID.UIGemInfoTips]: framed('plant/GemInfoTips', Window, 'plant/InfoItem'),
  [UIID.UIConRechargeOpen]: blocking('conRecharge/ConRechargeOpen'),
  [UIID.UIConRecharge]: blocking('conRecharge/ConRecharge', Window, 'conRecharge/ConRechargeItem'),
  [UIID.UIAnnounceMent]: view('message/AnnounceMent', Message),
  [UIID.UIFossilGift]: framed('fossil/FossilGift', Window, 'fossil/FossilGiftItem'),
  [UIID.UIFossilBox]: framed(
    'fossil/FossilBox',
    Window,
    'fossil/FossolSkipItem',
    // Shown as soon as the chest has been paid for.
    'box/BoxGain',
    'box/GainItem',
    'ui/atlas/fossilBox/',
  ),
  [UIID.UIStarGift]: framed('star/StarGift', Window, 'star/StarGiftItem'),
  [UIID.UIRiskResult]: view('result/RiskResult', TopWindow, 'ui/icons/riskJump/'),
  [UIID.UIRiskRank]: framed('risk/RiskRankView'),
  [UIID.UIRiskMain]: view('risk/Risk'),
  [UIID.UIRewardPanel]: view('rewardPanel/RewardPanel'),
  [UIID.UIFossilGiftCondition]: framed(
    'fossil/FossilGiftCondition',
    Window,
    'fossil/FossilBoxItem',
  ),
  [UIID.UIRechargeGiftView]: view(
    'rechargeGift/RechargeGift',
    Window,
    'gift/GiftMenu',
    'gift/GiftDay',
  ),
  [UIID.UIUnionSearch]: framed('union/UnionSearch', Window, 'union/UnionItem'),
  [UIID.UIUnionApplySelf]: framed('union/UnionApplySelf', Window, 'union/UnionItem'),
  [UIID.UIUnionCreate]: claiming('union/UnionCreate', Window, 'union/UnionLogoItem'),
  [UIID.UIUnionInfo]: framed(
    'union/UnionInfo',
    Window,
    'union/UnionInfoItem',
    'union/UnionLogoItem',
  ),
  [UIID.UIUnionDonate]: framed('union/UnionDonate', Window, 'union/UnionDonateItem'),
  [UIID.UIUnionApply]: framed('union/UnionApply', Window, 'union/UnionApplyItem'),
  [UIID.UIUnionEdit]: framed('union/UnionEdit', Window, 'union/UnionLogoItem'),
  [UIID.UIUnionOption]: blocking('union/UnionOption'),
  [UIID.UIUnionRank]: framed(
    'union/UnionRank',
    Window,
    'union/UnionRankItem',
    'union/UnionLogoItem',
  ),
  [UIID.UIUnionShop]: blocking('union/UnionShop', Window, 'union/UnionShopItem'),
  [UIID.UIUnionBuild]: framed('union/UnionBuild', Window, 'union/UnionBuildItem'),
  [UIID.UIUnionDungeonAward]: framed(
    'unionDungeon/UnionDungeonAward',
    Window,
    'unionDungeon/UnionDungeonAwardItem',
  ),
  [UIID.UIUnionDungeonRank]: framed(
    'unionDungeon/UnionDungeonRank',
    Window,
    'unionDungeon/UnionDungeonRankItemP',
    'unionDungeon/UnionDungeonRankItemU',
  ),
  [UIID.UIUnionDungResult]: view('result/UnionDungResult', TopWindow),
  [UIID.UIUnionBuildShop]: blocking('union/UnionBuildShop', Window, 'union/UnionShopItem'),
  [UIID.UIPushGift2]: blocking(
    'pushGift/PushGift',
    Window,
    'pushGift/PushGiftItem',
    'pushGift/PushGiftMenu',
  ),
  [UIID.UIIntegralHelp]: framed('integral/IntegralHelpView', Window, 'integral/IntegralHelpItem'),
  [UIID.UITaskMain]: framed('task/TaskMain'),
  [UIID.UIJumpGuide]: view('jump/JumpGuide', TopWindow),
  [UIID.UIReconnection]: view('fightMain/RecView', TopWindow),
  [UIID.UIFirstScreen]: view('launcher/FirstScreen'),
  [UIID.UIGuideCompose]: view('guide/GuideComposeView', Guide),
  [UIID.UIGuideGainEffect]: blocking('guide/GuideEffectView', Guide),
  [UIID.UIGuideGain]: blocking('guide/GuideGainView', Guide),
  [UIID.UIGuideMask]: view('guide/GuideMaskView', Guide),
  [UIID.UIGuideTalk]: view('guide/GuideTalkView', Guide),
  [UIID.UIGuideTip]: blocking('guide/GuideTipView', Guide),
  [UIID.UIGuideComposeTip]: view('guide/GuideComposeTipView', Guide),
  [UIID.UIGuideBossView]: blocking('guide/GuideBossView', Guide),
  [UIID.UIGuideNight]: view('guide/GuideNightView', Bottom),
  [UIID.UIGuideMain]: blocking('guide/GuideMainView'),
  [UIID.UIGuideDramaView]: blocking('guide/GuideDramaView', Guide),
  [UIID.UIBossBox]: blocking(
    'bossBox/BossBoxView',
    Window,
    'bossBox/BossBoxItem',
    'bossBox/BossCnaf',
    'bossBox/BossBoxLockTips',
    'integral/IntegralAwardItem',
  ),
  [UIID.UIBossBoxBuy]: framed('bossBox/BossBoxBuyView'),
  [UIID.UIIntegralTip]: framed('integral/IntegralTipView', Window, 'integral/IntegralAwardItem'),
  [UIID.UITryTeam]: framed('tryteam/TryTeam'),
  [UIID.UIRevengeGift]: view(
    'revengeGift/RevengeGift',
    Window,
    'revengeGift/RevengeGiftMenu',
    'pushGift/PushGiftItem',
  ),
  [UIID.UIUpgradeGift]: view(
    'upgradeGift/UpgradeGift',
    Window,
    'upgradeGift/UpgradeGiftMenu',
    'pushGift/PushGiftItem',
  ),
  [UIID.UIBossRepressView]: view('fightMain/BossRepressView', TopWindow),
  [UIID.UIHurtCalcView]: framed('hurtCalc/HurtCalcView', TopWindow, 'hurtCalc/HurtCalcItem'),
  [UIID.UIPlantDescTipView]: view('plant/PlantDescTip'),
  [UIID.UIDial]: blocking('dial/DialView', Window, 'dial/DialItem', 'ui/atlas/dial/'),
  [UIID.UIFightBoxTipView]: framed('fightBox/FightBoxTip'),
  [UIID.UIFightBoxPushView]: view('fightBox/FightBoxPush'),
  [UIID.UIMilestone]: blocking('fightMain/Milestone'),
  [UIID.UIScopeNotify]: framed('common/Notify', TopNotify),
  [UIID.UIAdGift]: view(
    'adGift/AdGiftView',
    Window,
    'gift/GiftItem',
    'gift/GiftMenu',
    'gift/GiftDay',
  ),
  [UIID.UITimingGift]: view('timingGift/TimingGiftView', Window, 'common/RewardItem'),
  [UIID.UICollectGift]: framed('collect/CollectGift'),
  [UIID.UIInviteFriend]: blocking('xyx/InviteFriend', Window, 'xyx/InviteFriendItem'),
};

/** In battle, the tip about a plant leaves the field visible. */
export const battleViews: typeof UICF = {
  ...UICF,
  [UIID.UIPlantTip]: view('plant/PlantNote', TopWindow, 'plant/PlantItem'),
};
