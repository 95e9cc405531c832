import type { Game } from './Game';

const MOST_ACTS = 200;

/** What a player does, by the name of the top view. */
export type Acts = Readonly<Record<string, (game: Game) => void>>;

/** Other views need no action, or just time. */
export const usual: Acts = {
  UITopNotify: (game) => game.tap('Notify/confirmBtn'),
  UINotify: (game) => game.tap('Notify/confirmBtn'),
  UIPushGain(game) {
    const last = game.find('PushGain/okNode').live;
    game.tap(last ? 'PushGain/okNode' : 'PushGain/next');
  },
  // Opened by a gained key.
  UIBoxTip: ({ modules }) => modules.uiManager.close(modules.UIID.UIBoxTip),
  UIObtainPlantSkin: (game) => game.tap('ObtainPlantSkin/confirmBtn'),
  UIRewardPanel: (game) => game.tap('RewardPanel/confirmBtn'),
  UILevUp: (game) => game.tap('LevUpView/win'),
  UIPushGift: (game) => game.tap('PushGift/closeNode'),
  UIRiskMain: (game) => game.tap('Risk/bar/back'),
  UILoginWelfareWin: (game) => game.tap('LoginWelfare/closeNode'),
  UINoticeText: (game) => game.tap('NoticeTextView/confirmBtn'),
  UILoginSDK(game) {
    // While the game server is being asked, there is nothing to tap.
    if (game.find('LoginSDK/startNode').live) game.login();
  },
  UILoginSelectSrv: (game) => game.tap('LoginSelectSrv/confirmNode'),
  UILoginCreateRole(game) {
    game.type('LoginCreateRoleView/editBox', 'Rosemary');
    game.tap('LoginCreateRoleView/confirmNode');
  },
};

/** Plays like a person who wants to get on: answers whatever comes up until `isDone`. */
export function playOn(game: Game, what: string, isDone: () => boolean, more: Acts = {}): void {
  const acts = { ...usual, ...more };
  for (let i = 0; !isDone(); i++) {
    if (i === MOST_ACTS) throw new Error(`The player can't get to ${what}; open: ${game.views()}`);
    const views = game.views().filter((view) => view !== 'UIMessage' && view !== 'UIAnnounceMent');
    // The page was reloaded.
    if (views.length === 0) game.modules.assetsMgr.showDisconnectTips();
    acts[views.at(-1) ?? '']?.(game);
    game.step(250);
  }
}
