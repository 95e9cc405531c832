import { event, log, resources } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MatchType } from '../../../proto/ProtoVO';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { tipWays } from '../../../util/data/openTip';
import { EDataUtil } from '../../../util/EDataUtil';
import { isAtResult, leaveBattle } from '../../battle/result/leaveBattle';
import { ModModel } from '../../common/unlocks/ModModel';
import { MainModel } from '../main/MainModel';
import { JumpPointing } from './JumpPointing';
import { type JumpTarget, parseJump } from './parseJump';

type Tab = (typeof MainModel.menus)[number];

const tabOf = (target: JumpTarget | null | undefined) =>
  MainModel.menus.find(({ id }) => id === target?.id);

/** This build has the tab's page. */
function hasPage(tab: Tab | undefined): tab is Tab {
  const page = tab && MainModel.getMenuUrl(tab.id);
  return !!page && resources.known(page, 'prefab');
}

/** Leads from one feature to another, by the rows of the jump table. */
class Model extends JumpPointing {
  override ready(): void {
    tipWays.jumpToBid = (jump) => this.jumpToBid(jump);
  }

  jumpToBid(bid: number): void {
    const row = EDataUtil.getJumpEData(bid);
    if (!row) {
      log.error('跳转edata为null', bid);
      return;
    }
    const jump = () => {
      this.tryGuide(row);
      this.jumpTo(row.event, parseJump(row.args));
    };
    // A jump closes the result, which is the only way home.
    if (isAtResult()) leaveBattle(jump, MatchType.BATTLE_TYPE_AGAINST);
    else jump();
  }

  /** Closes the windows, then emits the event, or opens the view that the arguments name. */
  jumpTo(name: string, args: JumpTarget | null): void {
    uiManager.closeLayer(UILayer.TopWindow);
    uiManager.closeLayer(UILayer.Window);
    if (name) EventMgr.emit(event<[args: JumpTarget | null]>(name), args);
    else if (args?.uiid) uiManager.open(args.uiid, { jumpArgs: args });
  }

  /** Whether there is something to jump to. */
  canJump(bid: number): boolean {
    const row = EDataUtil.getJumpEData(bid);
    const args = row && parseJump(row.args);
    if (!args) return false;
    if (args.uiid) return uiManager.canOpen(args.uiid);
    const tab = tabOf(args);
    return hasPage(tab) && ModModel.isOpen(tab.index);
  }

  /** The key of what opens the tab behind a jump, while that is closed. */
  closedTip(bid: number): string | undefined {
    const row = EDataUtil.getJumpEData(bid);
    const tab = tabOf(row && parseJump(row.args));
    return hasPage(tab) && !ModModel.isOpen(tab.index) ? ModModel.getOpenTip(tab.index) : undefined;
  }
}

export const JumpModel = new Model();
