/*
 * Serves two cases with one dialog, and `start` tells them apart by whether `RoleModel` already
 * has a name. Both end in `confirm`, which sends the name and the chosen sex to `RoleController`.
 * Creating a role also hides the close button, suggests a name and reports the new role when the
 * view closes; renaming shows the price instead.
 */
import { EditBox, Label, register, Sprite, Toggle } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr } from '../../../fight';
import { ChannelSDKClr, DataType } from '../../../platform/sdk/ChannelSDKClr';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { InventedName } from '../../account/role/InventedName';
import { RoleController } from '../../account/role/RoleController';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';

const MALE = 0;
const FEMALE = 1;

/** Names a new player, who can't leave without a name, or renames an existing one. */
export class LoginCreateRoleView extends BaseView {
  private readonly maleTog = this.bind('maleTog', Toggle);
  private readonly femaleTog = this.bind('femaleTog', Toggle);
  private readonly editBox = this.bind('editBox', EditBox);
  private readonly inventedName = this.editBox.addComponent(InventedName);
  private readonly confirmLabel = this.bind('confirmNode/content/label', Label);
  private readonly assetIcon = this.bind('assetIcon', Sprite);
  /** The player is new. */
  private _first = false;

  override start(): void {
    // An existing player's sex is kept, a new one's is drawn at random. The toggle must be set
    // before `offerCreation`, because the suggested name depends on it.
    const isMale = RoleModel.name ? RoleModel.sex === MALE : Math.random() > 0.5;
    (isMale ? this.maleTog : this.femaleTog).checked = true;
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_CREATE_ROLE_TITLE));
    if (RoleModel.name) {
      // Runs at once with the count known so far, and again whenever the event arrives. It
      // therefore may only set things, not add to them.
      this.offerRename();
      // The price depends on the count, which may still be on its way.
      EventMgr.on(RoleEvent.RENAME_NUM, this.offerRename, this);
    } else this.offerCreation();
  }

  /**
   * An empty name brings up a message and sends nothing. The view isn't closed here in either
   * case.
   */
  confirm(): void {
    const { text } = this.editBox;
    if (text) RoleController.send10311(text, this.sex);
    else EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(langEnum.UI_RENAME_ERROR));
  }

  randomName(): void {
    this.inventedName.invent(this.sex);
  }

  override onClose(): void {
    // Relies on the flag from `start` and not on `RoleModel.name`, which may be filled in by the
    // time the view closes.
    if (!this._first) return;
    ChannelSDKClr.submitExtraData(DataType.CREATE_ROLE);
    assetsMgr.reportRole();
  }

  private get sex(): typeof MALE | typeof FEMALE {
    // Only the male toggle is read: if it is off, the answer is female, whatever the other toggle
    // says.
    return this.maleTog.checked ? MALE : FEMALE;
  }

  private offerCreation(): void {
    this._first = true;
    this.root?.hideClose();
    this.assetIcon.node.active = false;
    this.confirmLabel.text = gameUtil.getI18nString(langEnum.UI_NOTIFY_CONFIRM);
    this.randomName();
  }

  /** The first change is free. */
  private offerRename(): void {
    // At a count of 0 the button says that the change is free and the icon is hidden. From 1 on it
    // shows the icon and the `re_name` price, or no text if that entry is missing.
    const free = RoleModel.renameNum === 0;
    this.assetIcon.node.active = !free;
    this.confirmLabel.text = free
      ? gameUtil.getI18nString(langEnum.UI_FREE_RENAME)
      : String(EDataUtil.getLevelStaticEData('re_name') ?? '');
    EDataUtil.setItemSpriteFrame(this.assetIcon, AssetVOCodeType.DIAMOND);
  }
}

register({ LoginCreateRoleView });
