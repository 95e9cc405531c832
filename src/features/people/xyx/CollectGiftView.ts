/*
 * Shows the collection reward with a button that is enabled only while the model says the reward
 * can be claimed. The button follows the model's status event, and a tap on it claims and closes
 * at once, without waiting for the answer. Closing the view also stores a flag if it was open long
 * enough, which the controller reads when the role is ready.
 */
import { Button, register, Sprite, storage } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RewardRow } from '../../common/components/RewardRow';
import { COLLECT_TIME, XYXController } from './XYXController';
import { XYXEvent } from './XYXEvent';
import { XYXModel } from './XYXModel';

/** The reward for adding the game to the platform's collection. */
export class CollectGiftView extends BaseView {
  private readonly items = this.bind('items', RewardRow);
  private readonly confirmNode = this.bind('confirmNode', Button);
  private openedAt = 0;

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_COLLECT_GIFT_TITLE));
    this.openedAt = ServerTime.nowInt;
    this.items.show(EDataUtil.getWXStaticEData('collect_items') ?? []);
    EventMgr.on(XYXEvent.COLLECT_STATUS, this.updateButton, this);
    // The status may have arrived before this view was listening.
    this.updateButton();
  }

  confirm(): void {
    XYXController.send11307();
    this.close();
  }

  /**
   * After reading the instructions for long enough, the player may have followed them: the next
   * login checks.
   */
  override onClose(): void {
    const seconds = ServerTime.nowInt - this.openedAt;
    // The time must be exceeded: with a limit of 10, closing after 10 seconds stores nothing,
    // after 11 it does.
    if (storage.get(COLLECT_TIME) || seconds <= (EDataUtil.getWXStaticEData('collect_time') ?? 0))
      return;
    storage.set(COLLECT_TIME, 'true');
  }

  private updateButton(): void {
    const isReady = XYXModel.getCollectRP() > 0;
    this.confirmNode.interactable = isReady;
    const ground = this.confirmNode.getComponent(Sprite);
    if (ground) EDataUtil.setSpriteFrame(ground, `ui/frame/button/${isReady ? 'green' : 'grey'}`);
  }
}

register({ CollectGiftView });
