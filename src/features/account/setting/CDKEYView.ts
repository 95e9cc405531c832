import { EditBox, register } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { HttpUtil } from '../../../core/HttpUtil';
import { MessageEvent } from '../../../core/MessageEvent';
import { parseJson } from '../../../core/parseJson';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../role/RoleModel';

/** The server's code for a gift that was claimed before: there is nothing left to do here. */
const CLAIMED = 1184;

/** Redeems a gift code. */
export class CDKEYView extends BaseView {
  private readonly editBox = this.bind('editBox', EditBox);
  /** By their names in the service's address. */
  private readonly values = { RoleID: '', SrvID: 0, CardCode: '' };
  /** A second tap would replace the success message with "You've already had this gift". */
  private isAsking = false;

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SETTING_CDKEY));
    this.values.RoleID = RoleModel.id;
    this.values.SrvID = Config.MainSrvID;
  }

  onSure(): void {
    if (this.isAsking) return;
    this.isAsking = true;
    this.values.CardCode = this.editBox.text;
    const answered = (body: string) => {
      this.isAsking = false;
      this.setRichData(body);
    };
    const failed = () => {
      this.isAsking = false;
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_WEBSOCKETCONNECTFAIL);
    };
    HttpUtil.xhrGet(this.mixUrl(Config.CardURL ?? ''), answered, failed);
  }

  /** Encodes what was typed, so that it stays a single value of the address. */
  mixUrl(template: string): string {
    const values: Readonly<Record<string, unknown>> = this.values;
    return template.replace(/\[(.+?)\]/g, (_all, name: string) =>
      encodeURIComponent(String(values[name] ?? '')),
    );
  }

  setRichData(body: string): void {
    if (!body) return;
    const code = parseJson(body);
    if (typeof code !== 'number') return;
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(code),
      ...(code === CLAIMED && { confirmCallback: () => this.close() }),
    });
  }
}

register({ CDKEYView });
