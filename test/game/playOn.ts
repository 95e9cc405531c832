import type { Game } from './Game';

const MOST_ACTS = 200;

/** What a player does, by the name of the view on top. */
export type Acts = Readonly<Record<string, (game: Game) => void>>;

/** Other views need nothing, or time. */
export const usual: Acts = {
  UITopNotify: (game) => game.tap('Notify/confirmBtn'),
  UINotify: (game) => game.tap('Notify/confirmBtn'),
  UIPushGain(game) {
    const last = game.find('PushGain/okNode').live;
    game.tap(last ? 'PushGain/okNode' : 'PushGain/next');
  },
  // What a gained key opens.
  UIBoxTip: ({ modules }) => modules.uiManager.close(modules.UIID.UIBoxTip),
  UIObtainPlantSkin: (game) => game.tap('ObtainPlantSkin/confirmBtn'),
  UIRewardPanel: (game) => game.tap('RewardPanel/confirmBtn'),
  UILevUp: (game) => game.tap('LevUpView/win'),
  UIPushGift: (game) => game.tap('PushGift/closeNode'),
  UIRiskMain: (game) => game.tap('Risk/bar/back'),
  UILoginWelfareWin: (game) => game.tap('LoginWelfare/closeNode'),
  UINoticeText: (game) => game.tap('NoticeTextView/confirmBtn'),
  UILoginSDK(game) {
    // While the game server is asked, there is nothing to tap.
    if (game.find('LoginSDK/startNode').live) game.login();
  },
  UILoginSelectSrv: (game) => game.tap('LoginSelectSrv/confirmNode'),
  UILoginCreateRole(game) {
    game.type('LoginCreateRoleView/editBox', 'Rosemary');
    game.tap('LoginCreateRoleView/confirmNode');
  },
};

/** Plays as a person does who wants to get on: answers what comes up until it is done. */
export function playOn(game: Game, what: string, isDone: () => boolean, more: Acts = {}): void {
  const acts = { ...usual, ...more };
  for (let i = 0; !isDone(); i++) {
    if (i === MOST_ACTS) throw new Error(`The player can't get to ${what}; open: ${game.views()}`);
    const views = game.views().filter((view) => view !== 'UIMessage' && view !== 'UIAnnounceMent');
    // The page was loaded anew.
    if (views.length === 0) game.modules.assetsMgr.showDisconnectTips();
    acts[views.at(-1) ?? '']?.(game);
    game.step(250);
  }
}
