/*
 * Lists the servers from `LoginModel` as rows with a toggle each and connects to the chosen one.
 * The choice lives in `LoginModel.server`, not in the view: `onSelectSrv` writes it, and
 * `ConnectController` reads it when `selectSrv` runs.
 */
import { Label, type Node, register, ScrollView, Toggle, ToggleGroup } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { gameUtil } from '../../../util/gameUtil';
import { ConnectController } from './ConnectController';
import { LoginModel, type ServerInfo } from './LoginModel';

const NORMAL = '#5b3a1a';
const CHOSEN = '#2f7a1f';

interface Row {
  readonly server: ServerInfo;
  readonly toggle: Toggle;
  readonly label: Label;
}

/** The choice of a game server. The first in the list is preselected. */
export class LoginSelectSrvView extends BaseView {
  private readonly scrollView = this.bind('scrollView', ScrollView);
  /**
   * The pattern that `makeRow` copies for each server; it stays hidden itself.
   */
  private readonly server = this.bind('server');
  private rows: Row[] = [];

  override start(): void {
    this.server.active = false;
    this.initSrvs();
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SELECT_SRV));
  }

  initSrvs(): void {
    const { content } = this.scrollView;
    if (!content) return;
    this.rows = LoginModel.servers.map((server) => this.makeRow(server, content));
    content.getComponent(ToggleGroup)?.checks.push({ handler: this.onSelectSrv, target: this });
    // Compares objects, not numbers, so `LoginModel.server` has to be an element of
    // `LoginModel.servers`.
    const chosen = this.rows.find(({ server }) => server === LoginModel.server);
    if (!chosen) return;
    chosen.toggle.checked = true;
    // Called directly, so that the labels are right even if setting the toggle in code doesn't
    // notify the group. A second call would only write the same values.
    this.onSelectSrv(chosen.toggle);
  }

  onSelectSrv(selected: Toggle): void {
    for (const { server, toggle, label } of this.rows) {
      const chosen = toggle === selected;
      if (chosen) LoginModel.server = server;
      const mark = chosen ? ` (${gameUtil.getI18nString(langEnum.UI_CURRENT)})` : '';
      // Each text is built anew from the server's name. Going from A to B therefore removes the
      // mark from A, and marks can't pile up.
      label.text = server.name + mark;
      label.node.color = chosen ? CHOSEN : NORMAL;
    }
  }

  selectSrv(): void {
    ConnectController.connect();
    // Closes even if `connect` refuses, for instance for a closed server; its dialog then takes
    // over.
    this.close();
  }

  private makeRow(server: ServerInfo, parent: Node): Row {
    const node = copyCell(this.server, parent);
    const toggle = node.getComponent(Toggle);
    const label = node.getComponentInChildren(Label);
    // Stops at once on a badly built row, which `onSelectSrv` couldn't use.
    if (!toggle || !label) throw new Error('A row of the server list needs a toggle and a label');
    return { server, toggle, label };
  }
}

register({ LoginSelectSrvView });
