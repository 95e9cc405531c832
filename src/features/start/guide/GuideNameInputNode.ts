import { Component, clock, EditBox, platform, register, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr } from '../../../fight';
import { ChannelSDKClr, DataType } from '../../../platform/sdk/ChannelSDKClr';
import { InventedName } from '../../account/role/InventedName';
import { RoleController } from '../../account/role/RoleController';
import { RoleModel } from '../../account/role/RoleModel';
import { GUIDE_EVENTS } from './GuideEvent';

const MALE = 0;
const FEMALE = 1;
/**
 * The sign fades in and the name on it needs time to be read: taps meant to speed up the story
 * don't accept it.
 */
const READ_MS = 900;

/** The sign where a new player enters a name, or accepts the suggested one. */
export class GuideNameInputNode extends Component {
  private readonly editBox = this.bind('editBox', EditBox);
  private readonly inventedName = this.editBox.addComponent(InventedName);
  private readonly confirmNode = this.bind('confim');
  private readonly sex = Math.random() > 0.5 ? MALE : FEMALE;
  private readonly begun = clock.now;

  override start(): void {
    // WeChat knows the name.
    if (platform.miniGame === 'wechat') {
      this.node.active = false;
      EventMgr.emit(GUIDE_EVENTS.DO_NEXT);
      return;
    }
    const pulse = tween(this.confirmNode).to(0.5, { scale: 1.05 }).to(0.5, { scale: 0.97 });
    tween(this.confirmNode).repeat(pulse).start();
    this.randomName();
  }

  override onDestroy(): void {
    if (!RoleModel.name) return;
    ChannelSDKClr.submitExtraData(DataType.CREATE_ROLE);
    assetsMgr.reportRole();
  }

  randomName(): void {
    this.inventedName.invent(this.sex);
  }

  confirm(): void {
    const { text } = this.editBox;
    if (clock.now - this.begun < READ_MS) return;
    if (text) RoleController.send10311(text, this.sex);
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_RENAME_ERROR);
  }
}

register({ GuideNameInputNode });
