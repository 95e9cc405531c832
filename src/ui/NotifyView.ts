import { Label, type Node, register } from '../../engine';
import { langEnum } from '../dataEnum/LangEnum';
import { gameUtil } from '../util/gameUtil';
import { UIUtil } from '../util/UIUtil';
import { BaseView } from './BaseView';

type Callback = () => void;

/** Contents and callbacks of a dialog. Its buttons close it before doing anything else. */
export interface NotifyArgs {
  title?: string | null;
  /** Undefined if a result code has no text. */
  desc: string | undefined;
  confirmText?: string | null;
  /** If this or `cancelCallback` is set, there is a second button. */
  cancelText?: string | null;
  confirmCallback?: Callback | null;
  cancelCallback?: Callback | null;
  /** If false, the buttons leave the dialog open. */
  autoClose?: boolean | null;
  /** Hides the close button in the corner of the window. */
  hideClose?: boolean | null;
  /** Called after a tap on that close button. */
  closeNodeCallback?: Callback | null;
  /** Called whenever the dialog closes, for whatever reason. */
  callback?: Callback | null;
}

/** Height of the text area: it grows with the text, which is shrunk if it still doesn't fit. */
const LOWEST_BODY = 130;
const HIGHEST_BODY = 640;

declare module './UIID' {
  interface ViewArgs {
    [UIID.UINotify]: NotifyArgs;
    [UIID.UIUpgradeNotify]: NotifyArgs;
    [UIID.UITopNotify]: NotifyArgs;
  }
}

/** The game's standard dialog: a message or a question in the window frame. */
export class NotifyView extends BaseView {
  private readonly body = this.bind('body');
  private readonly desc = this.bind('body/desc', Label);
  private readonly confirmBtn = this.bind('buttons/confirmBtn');
  private readonly confirmLabel = this.bind('buttons/confirmBtn/label', Label);
  private readonly cancelBtn = this.bind('buttons/cancelBtn');
  private readonly cancelLabel = this.bind('buttons/cancelBtn/label', Label);
  private args: NotifyArgs = { desc: '' };

  override init(args: NotifyArgs): void {
    this.args = { ...args };
  }

  override start(): void {
    this.updateView();
  }

  updateView(): void {
    const { title, desc, confirmText, cancelText, cancelCallback } = this.args;
    const { hideClose, closeNodeCallback } = this.args;
    this.setRootTitle(title ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_TITLE1));
    this.write(desc);
    this.confirmLabel.text = confirmText ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_CONFIRM);
    this.cancelLabel.text = cancelText ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_CANCEL);
    this.cancelBtn.active = (cancelText ?? cancelCallback ?? null) !== null;
    if (hideClose) this.root?.hideClose();
    else if (closeNodeCallback) this.root?.setCloseNodeCallback(closeNodeCallback);
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  confirm(): void {
    this.leave(this.args.confirmCallback);
  }

  cancel(): void {
    this.leave(this.args.cancelCallback);
  }

  override onClose(): void {
    this.args.callback?.();
  }

  /** For overlays that need the button's position. */
  getConfirmNode(): Node {
    return this.confirmBtn;
  }

  setCallback(callback: Callback | null): void {
    this.args.callback = callback;
  }

  private leave(then: Callback | null | undefined): void {
    if (this.args.autoClose !== false) this.close();
    then?.();
  }

  private write(text = ''): void {
    const { desc, body } = this;
    desc.text = text;
    desc.updateNow();
    if (desc.node.height > HIGHEST_BODY) {
      desc.sizing = 'box';
      desc.shrink = true;
      desc.node.height = HIGHEST_BODY;
    }
    body.height = Math.max(LOWEST_BODY, desc.node.height);
  }
}

register({ NotifyView });
