import { Component, type Node, platform } from '../../../../engine';
import { Config } from '../../../Config';
import type { PromoEntry } from '../../../platform/promo/GamePortal';
import { ChannelSDK } from '../../../platform/sdk/ChannelSDK';
import type { CellListView } from '../../../ui/lists/CellListView';
import { gameUtil } from '../../../util/gameUtil';
import { XYXPromoItem } from './XYXPromoItem';

/** Loads after everything that the player is waiting for. */
const PRIORITY = 200;

/** Advertised games, on the one platform whose games refer players to each other. */
export abstract class PromoWidget extends Component {
  static override readonly stored: readonly string[] = ['listView', 'boxId'];

  listView: CellListView | null = null;
  /** The id of its box at the promotion service. */
  boxId = '';

  override start(): void {
    if (Config.IsXYX && platform.miniGame === 'oppo') {
      gameUtil.addPriorityLaterCallback(PRIORITY, this.load, this);
    } else this.node.destroy();
  }

  /** Fills a cell of the list. */
  renderXYXPromoList(cell: Node, index: number): void {
    const entry = this.listView?.getSubData(index) as PromoEntry | undefined;
    if (entry) cell.getComponent(XYXPromoItem)?.setArgs(entry);
  }

  private load(): void {
    ChannelSDK.getXYXPromo(this.boxId, (entries) => {
      if (!this.destroyed) this.show(entries);
    });
  }

  protected show(entries: readonly PromoEntry[]): void {
    this.listView?.setData(entries);
  }
}
