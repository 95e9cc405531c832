import { event, log, resources } from '../../../engine';
import { BaseModel } from '../../core/BaseModel';
import { EventMgr } from '../../core/EventMgr';
import { UILayer } from '../../ui/UILayer';
import { uiManager } from '../../ui/uiManager';
import { tipWays } from '../../util/data/openTip';
import { EDataUtil } from '../../util/EDataUtil';
import { MainModel } from '../main/MainModel';
import { ModModel } from '../mod/ModModel';

interface Target {
  /** A view. */
  readonly uiid?: number;
  /** A tab of the main view. */
  readonly id?: number;
}

function parse(args: string): Target | null {
  if (!args) return null;
  try {
    return JSON.parse(args) as Target;
  } catch (error) {
    log.error('The arguments of a jump', args, error);
    return null;
  }
}

const tabOf = (target: Target | null | undefined) =>
  MainModel.menus.find(({ id }) => id === target?.id);

/** Leads from one feature to another, by the rows of the jump table. */
class Model extends BaseModel {
  override ready(): void {
    tipWays.jumpToBid = (jump) => this.jumpToBid(jump);
  }

  clearData(): void {}

  jumpToBid(bid: number): void {
    const row = EDataUtil.getJumpEData(bid);
    if (row) this.jumpTo(row.event, parse(row.args));
    else log.error('跳转edata为null', bid);
  }

  /** Closes the windows, then emits the event, or opens the view that the arguments name. */
  jumpTo(name: string, args: Target | null): void {
    uiManager.closeLayer(UILayer.TopWindow);
    uiManager.closeLayer(UILayer.Window);
    if (name) EventMgr.emit(event<[args: Target | null]>(name), args);
    else if (args?.uiid) uiManager.open(args.uiid, { jumpArgs: args });
  }

  /** Whether there is something to jump to. */
  canJump(bid: number): boolean {
    const row = EDataUtil.getJumpEData(bid);
    const args = row && parse(row.args);
    if (!args) return false;
    if (args.uiid) return uiManager.canOpen(args.uiid);
    const tab = tabOf(args);
    const page = tab && MainModel.getMenuUrl(tab.id);
    return !!page && resources.known(page, 'prefab') && ModModel.isOpen(tab.index);
  }

  /** The key of what opens the tab behind a jump, while that is closed. */
  closedTip(bid: number): string | undefined {
    const row = EDataUtil.getJumpEData(bid);
    const tab = tabOf(row && parse(row.args));
    return tab && !ModModel.isOpen(tab.index) ? ModModel.getOpenTip(tab.index) : undefined;
  }
}

export const JumpModel = new Model();
