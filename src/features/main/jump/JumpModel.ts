import { event, log, resources } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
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

/** Whether this build has the tab's page. */
function hasPage(tab: Tab | undefined): tab is Tab {
  const page = tab && MainModel.getMenuUrl(tab.id);
  return !!page && resources.known(page, 'prefab');
}

/**
 * The feature that must be open for a jump: undefined if there is none, null if this build has no
 * such place.
 */
function featureOf(bid: number): CliModIndex | undefined | null {
  const row = EDataUtil.getJumpEData(bid);
  const target = row && parseJump(row.args);
  if (target?.uiid) return uiManager.canOpen(target.uiid) ? target.mod : null;
  const tab = tabOf(target);
  return hasPage(tab) ? (target?.mod ?? tab.index) : null;
}

/** Leads from one feature to another, using the rows of the jump table. */
class Model extends JumpPointing {
  override ready(): void {
    tipWays.jumpToBid = (jump) => this.jumpToBid(jump);
  }

  /** If the place isn't open yet, the player is told what opens it. */
  jumpToBid(bid: number): void {
    const row = EDataUtil.getJumpEData(bid);
    if (!row) {
      log.error('跳转edata为null', bid);
      return;
    }
    const tip = this.closedTip(bid);
    if (tip) {
      EventMgr.emit(MessageEvent.MESSAGE_CONFIG, tip);
      return;
    }
    const jump = () => {
      this.tryGuide(row);
      this.jumpTo(row.event, parseJump(row.args));
    };
    // A jump closes the result, which is the only way back to the main view.
    if (isAtResult()) leaveBattle(jump, MatchType.BATTLE_TYPE_AGAINST);
    else jump();
  }

  /** Closes the windows, then emits the event or opens the view named by the arguments. */
  jumpTo(name: string, args: JumpTarget | null): void {
    uiManager.closeLayer(UILayer.TopWindow);
    uiManager.closeLayer(UILayer.Window);
    if (name) EventMgr.emit(event<[args: JumpTarget | null]>(name), args);
    else if (args?.uiid) uiManager.open(args.uiid, { jumpArgs: args });
  }

  /** Whether the jump has a target. */
  canJump(bid: number): boolean {
    const feature = featureOf(bid);
    return feature === undefined || (feature !== null && ModModel.isOpen(feature));
  }

  /** The key of the text on how to open the feature behind a jump; undefined if it is open. */
  closedTip(bid: number): string | undefined {
    const feature = featureOf(bid) ?? undefined;
    return feature === undefined || ModModel.isOpen(feature)
      ? undefined
      : ModModel.getOpenTip(feature);
  }
}

export const JumpModel = new Model();
