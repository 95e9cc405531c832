/*
 * Shows the update notes in one of two forms, chosen by the configuration each time the view
 * opens. A web page gets its address directly, while a text is fetched by showDocument and appears
 * once the reply has arrived.
 */
import { RichText, register, WebView } from '../../../../engine';
import { Config } from '../../../Config';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { showDocument } from './showDocument';

/** What is new in this version, as a web page or as a text. */
export class UpdateNotificationView extends BaseView {
  private readonly web = this.bind('web', WebView);
  private readonly richNode = this.bind('richNode');
  private readonly richText = this.bind('richText', RichText);

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UPDATE_DESC));
    // Only 0 selects the web page; any other value, even a missing one, selects the text.
    const asPage = Config.updateNoticeType === 0;
    // Exactly one of the two nodes is active, so the unused form can't cover the other.
    this.web.node.active = asPage;
    this.richNode.active = !asPage;
    if (asPage) this.web.url = Config.updateNoticeURL ?? '';
    else showDocument(Config.updateNoticeURL, this.richText);
  }
}

register({ UpdateNotificationView });
