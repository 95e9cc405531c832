/*
 * Shows the notice's text, loaded by showDocument, with one button and a toggle for postponing.
 * The button leads to the players' group where there is a link, and otherwise just closes the
 * view. The toggle is read only on closing, when NoticeModel stores the choice.
 */
import { Label, openAddress, RichText, register, Toggle } from '../../../../engine';
import { Config } from '../../../Config';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { NoticeModel, QUIET_DAYS } from './NoticeModel';
import { showDocument } from './showDocument';

/** The link to the players' group, on platforms that allow it. */
const groupLink = () => (Config.IsXYX ? undefined : Config.QQURL);

/** The operator's notice as a text. */
export class NoticeTextView extends BaseView {
  private readonly toggle = this.bind('toggle', Toggle);
  private readonly tipLab = this.bind('toggle/label', Label);
  private readonly confirmLabel = this.bind('confirmBtn/label', Label);
  private readonly richText = this.bind('richText', RichText);

  override start(): void {
    // Depends on the same link as confirm, so the label matches what the button does.
    const button = groupLink() ? langEnum.UI_ONE_KEY_GROUP : langEnum.UI_NOTIFY_CONFIRM;
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_NOTICE));
    this.confirmLabel.text = gameUtil.getI18nString(button);
    this.tipLab.text = gameUtil.getI18nString(langEnum.UI_NOTICE_TIPS, QUIET_DAYS);
    showDocument(Config.innerNoticeURL, this.richText);
  }

  confirm(): void {
    this.close();
    const link = groupLink();
    if (link) openAddress(link);
  }

  /**
   * Covers confirm too, which therefore doesn't store anything itself. Checked, it stores the
   * current time, and the notice rests for 7 * 86,400,000 = 604,800,000 ms unless a new one
   * arrives; unchecked, it stores 0, which is long past due.
   */
  override onClose(): void {
    NoticeModel.putOff(this.toggle.checked);
  }
}

register({ NoticeTextView });
