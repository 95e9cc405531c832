/*
 * Builds a library cell from a greyed plant card and a label with the quality's name, both placed
 * through the cell's layers. Unlike PlantLockItem it draws at once when bound, and creates its
 * parts on the first binding.
 */
import { Component, instantiate, type Node, type Prefab, register } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { CellLayers } from './CellLayers';
import { largeCard } from './largeCard';
import { type PlantCard, PlantItem } from './PlantItem';

const CARD_UP = 8;

/** A plant in the library that the player doesn't own yet. */
export class PlantLockItemH5 extends Component {
  static override readonly stored: readonly string[] = ['topPrefab'];

  /** A single label: the name of the quality. */
  topPrefab: Prefab | null = null;
  private readonly layers = new CellLayers(this.node);
  private card: PlantItem | null = null;
  private top: Node | null = null;

  bindArgs(args?: PlantCard): void {
    if (!args) return;
    args.grey = true;
    // Card and label are created once and reused, so binding another plant only refreshes them.
    this.card ??= PlantItem.create();
    this.card.node.scale = largeCard.scale;
    this.card.setType(true);
    this.layers.put('plant', this.card.node, CARD_UP);
    this.card.bindArgs(args, false);
    const quality = EDataUtil.getPlantEData(args.bid ?? 0)?.quality;
    // Without a known quality or a label prefab, only the plant card is updated.
    if (!quality || !this.topPrefab) return;
    this.top ??= instantiate(this.topPrefab);
    this.layers.put('label', this.top);
    const name = EDataUtil.getQualityEData(quality)?.name ?? '';
    const text = gameUtil.getI18nConfigString(name) ?? '';
    UIUtil.setText(this.top, text, EDataUtil.getQualityColor(quality));
  }

  /**
   * The layers are owned by this cell and must go with it.
   */
  override onDestroy(): void {
    this.layers.destroy();
  }
}

register({ PlantLockItemH5 });
