import {
  Alignment,
  Component,
  clock,
  EditBox,
  platform,
  register,
  tween,
} from '../../../../engine';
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
/** How high the button stands if nothing is asked. */
const BUTTON_ALONE = 280;

/** The sign where a new player enters a name, or accepts the suggested one. */
export class GuideNameInputNode extends Component {
  private readonly editBox = this.bind('editBox', EditBox);
  private readonly inventedName = this.editBox.addComponent(InventedName);
  private readonly confirmNode = this.bind('confim');
  private readonly sex = Math.random() > 0.5 ? MALE : FEMALE;
  private readonly begun = clock.now;
  /** On WeChat, players are asked for their name at the main view. */
  private readonly isAsking = platform.miniGame !== 'wechat';

  override start(): void {
    const pulse = tween(this.confirmNode).to(0.5, { scale: 1.05 }).to(0.5, { scale: 0.97 });
    tween(this.confirmNode).repeat(pulse).start();
    if (this.isAsking) this.randomName();
    else this.hideQuestion();
  }

  /** Only the button remains, where the sign would be. */
  private hideQuestion(): void {
    for (const part of ['words', 'sign']) this.bind(part).active = false;
    const place = this.confirmNode.getComponent(Alignment);
    if (!place) return;
    place.bottom = BUTTON_ALONE;
    place.alignNow();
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
    if (!this.isAsking) EventMgr.emit(GUIDE_EVENTS.DO_NEXT);
    else if (text) RoleController.send10311(text, this.sex);
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_RENAME_ERROR);
  }
}

register({ GuideNameInputNode });
