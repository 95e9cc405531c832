import type { Gardener } from './Gardener';
import type { Spot } from './Hand';

/**
 * What a first-time player notices: whatever is lit or pointed at, or else the only thing on the
 * screen that can be tapped. Empty while there is only something to read or watch.
 */
function readInvitation(): { tap?: Spot; drag?: boolean } {
  const { game } = window;
  const find = (path: string) => {
    try {
      return game.find(path);
    } catch {
      return null;
    }
  };
  const spot = (path: string): Spot | undefined => {
    const node = find(path);
    return node?.live ? game.place(node) : undefined;
  };
  const views = game.views().filter((view) => !/Message|AnnounceMent|Night/.test(view));
  const top = views.at(-1);
  if (top === 'UIGuideMask') {
    const hand = spot('GuideMaskView/finger');
    const isPair = game.reads('Drag') || game.reads('把它') || spot('GuideMaskView/arrowNode2');
    if (isPair) return { drag: hand !== undefined };
    const lit = spot('GuideMaskView/ring');
    return { tap: hand ?? (spot('GuideMaskView/arrowNode') && lit) };
  }
  if (top === 'UIGuideMain') {
    const cells = find('GuideMainView/list/content')?.children ?? [];
    const hand = cells.map((cell) => cell.find('hand')).find((node) => node?.live);
    return { tap: hand ? game.place(hand) : undefined };
  }
  const buttons: Record<string, readonly string[]> = {
    UILoginSDK: ['LoginSDK/startNode'],
    UILoginSelectSrv: ['LoginSelectSrv/confirmNode'],
    UIGuideTalk: ['GuideTalkView'],
    UIGuideGain: ['GuideGainView'],
    UIGuideDramaView: ['GuideDramaView/confim'],
    UILoginWelfareWin: ['LoginWelfare/closeNode'],
    UIPushGain: ['PushGain/okNode', 'PushGain/next'],
    UIBoxGain: ['BoxGain/okNode', 'BoxGain/box'],
    UIPlantUpgrade: ['PlantUpgrade'],
    UIMilestone: ['Milestone'],
  };
  for (const path of buttons[top ?? ''] ?? []) {
    const tap = spot(path);
    if (tap) return { tap };
  }
  return {};
}

/** A player with a finger who does only what the game shows them. */
export class Newcomer {
  constructor(private readonly gardener: Gardener) {}

  /** Does the next thing, if there is one. */
  async goOn(): Promise<void> {
    const { hand, player } = this.gardener;
    const { tap, drag } = await player.page.evaluate(readInvitation);
    if (tap) await hand.tap(tap);
    if (drag) await this.gardener.merge();
  }
}
