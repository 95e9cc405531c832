import type { Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import type { Item, SC10500 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantPanel } from './PlantEnum';
import { PlantEvent } from './PlantEvent';
import { PlantLineUps } from './PlantLineUps';

/** A tab of the plant page. */
interface PlantTab {
  readonly panel: PlantPanel;
  readonly index: CliModIndex;
  readonly desc: ViewKey;
  readonly url: string;
}

const tab = (panel: PlantPanel, index: CliModIndex, desc: ViewKey, name: string): PlantTab => ({
  panel,
  index,
  desc,
  url: `ui/prefabs/plant/${name}`,
});

/** All that the player has of plants. */
class Model extends PlantLineUps {
  /** The attributes that all plants share. */
  attr: Item<SC10500, 'attr'>[] | null = null;
  readonly panels: readonly PlantTab[] = [
    tab(PlantPanel.Plant, CliModIndex.EDU, langEnum.UI_PLANT_DECK, 'PlantMain'),
    tab(PlantPanel.Comb, CliModIndex.EDU_COMB, langEnum.UI_PLANT_SUG, 'PlantCombMain'),
    tab(PlantPanel.Skin, CliModIndex.EDU_SKIN, langEnum.UI_PLANT_SKIN, 'PlantSkinMain'),
  ];

  /** Decks that the message doesn't carry stay as they are. */
  updatePlants({ fight, plants, attr }: Pick<SC10500, 'fight' | 'plants' | 'attr'>): void {
    this.groupID = fight.cur_id;
    for (const [i, { groups }] of fight.list.entries()) this.groups.set(i + 1, [...groups]);
    this.setPlants(plants);
    this.updateAttr(attr);
    EventMgr.emit(PlantEvent.UPDATE_PLANTS);
  }

  setSpriteFrame(sprite: Sprite, name: string): void {
    EDataUtil.setSpriteFrame(sprite, `ui/atlas/plant/${name}`);
  }

  updateAttr(attr: Item<SC10500, 'attr'>[]): void {
    this.attr = attr;
    EventMgr.emit(PlantEvent.UPDATE_ATTR);
  }
}

export const PlantModel = new Model();
