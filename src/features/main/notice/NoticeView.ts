/*
 * Shows the notice's web page, with texts and a callback that the opener may replace. The
 * arguments are kept by init and read later, by start for the labels and by confirm for the
 * callback. Confirming also hands the state of the toggle to NoticeModel, which decides from it
 * when the notice is due again.
 */
import { Label, register, Toggle, WebView } from '../../../../engine';
import { Config } from '../../../Config';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UILayer } from '../../../ui/UILayer';
import { gameUtil } from '../../../util/gameUtil';
import { NoticeModel, QUIET_DAYS } from './NoticeModel';

interface NoticeArgs {
  confirmText?: string;
  tipLab?: string;
  confirmCallback?: () => void;
}

/**
 * Lets the compiler check what is passed when this view is opened; undefined is allowed because
 * NoticeModel opens it without arguments.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UINotice]: NoticeArgs | undefined;
  }
}

/** The operator's notice as a web page. */
export class NoticeView extends BaseView {
  private readonly web = this.bind('web', WebView);
  private readonly toggle = this.bind('toggle', Toggle);
  private readonly tipLab = this.bind('toggle/label', Label);
  private readonly confirmLabel = this.bind('confirmBtn/label', Label);
  private args: NoticeArgs = {};

  /**
   * Falls back to an empty object, so that start and confirm can read the fields without checking
   * for missing arguments.
   */
  override init(args: NoticeArgs | undefined): void {
    this.args = args ?? {};
  }

  override onOpen(): void {
    this.node.z = UILayer.Load;
  }

  override start(): void {
    const { confirmText, tipLab } = this.args;
    this.confirmLabel.text = confirmText ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_CONFIRM);
    this.tipLab.text = tipLab ?? gameUtil.getI18nString(langEnum.UI_NOTICE_TIPS, QUIET_DAYS);
    this.web.url = Config.innerNoticeURL ?? '';
  }

  /**
   * The choice is stored here and not on closing, so closing the view in another way leaves the
   * stored time as it was.
   */
  confirm(): void {
    this.args.confirmCallback?.();
    NoticeModel.putOff(this.toggle.checked);
    this.close();
  }
}

register({ NoticeView });
