/*
 * Subscribes to two server messages and hands their contents to GuideManager, reduced to plain ids
 * and a flag.
 */
import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import type { SC10253, SC11300 } from '../../../proto/ProtoMessages';
import { GuideManager } from './GuideManager';

/** Tells the server about the tutorial's progress. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11300, this.onRecv11300, this);
    protoLib.on(10253, this.onRecv10253, this);
  }

  private onRecv11300({ ids }: SC11300): void {
    GuideManager.getInstance().setGuideIds(ids.map(({ id }) => id));
  }

  /**
   * The id serves only as a switch: 0 turns into false, 5 into true.
   */
  private onRecv10253({ id }: SC10253): void {
    GuideManager.getInstance().assistant.setBattleHelp(id > 0);
  }
}

export const GuideController = new Controller();
