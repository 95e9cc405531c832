/*
 * Fills a window with one row per gem, showing the effect at its current level and fading gems
 * still at level 0. The rows are built once, in start, from what the model holds then.
 */
import { instantiate, type Node, register, resources, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { GemModel } from './GemModel';
import { gemEffect } from './gemEffect';

const INACTIVE_OPACITY = 166;

/** The current effect of every gem, highest levels first. */
export class GemInfoTipsView extends BaseView {
  private readonly layout = this.bind('layout');

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_GEM_DESC18));
    // Sorting works in place, so a copy keeps the model's slot order intact. Levels 0, 3, 3 in
    // slots 1, 2, 3 are listed as slots 2, 3, 1.
    const gems = [...GemModel.gems].sort((a, b) => b.lv - a.lv || a.pos - b.pos);
    for (const { bid, lv } of gems) {
      const row = this.create(this.layout);
      UIUtil.setText(row, gemEffect(EDataUtil.getGemEData(bid)));
      EDataUtil.setGemSprite(row.find('icon')?.getComponent(Sprite), bid);
      const face = row.child('node');
      if (face) face.opacity = lv > 0 ? 255 : INACTIVE_OPACITY;
    }
  }

  create(parent: Node, z = 0): Node {
    // The prefab has to be in the cache before the window starts, as nothing here loads it.
    const prefab = resources.cached('ui/prefabs/plant/InfoItem', 'prefab');
    if (!prefab) throw new Error('The rows of the gems are not loaded');
    const row = instantiate(prefab);
    row.z = z;
    parent.addChild(row);
    return row;
  }
}

register({ GemInfoTipsView });
