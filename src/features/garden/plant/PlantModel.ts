/*
 * Joins the plant page's own data with the models for the collection, decks, line-ups and skins,
 * so that callers can use the single `PlantModel`. `updatePlants` splits a message among them:
 * decks, plants, then the shared attributes. It emits `UPDATE_PLANTS` last, so listeners that read
 * the models find all three parts up to date.
 */
import type { Sprite } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { handOn } from '../../../core/handOn';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import type { Item, SC10500 } from '../../../proto/ProtoMessages';
import { AttrVO } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { SkinModel } from '../battlefield/SkinModel';
import { LineUpModel } from '../lineUp/LineUpModel';
import { CollectionModel } from './CollectionModel';
import { DeckModel } from './DeckModel';
import { PlantPanel } from './PlantEnum';
import { PlantEvent } from './PlantEvent';

/** A tab of the plant page. */
interface PlantTab {
  readonly panel: PlantPanel;
  readonly index: CliModIndex;
  readonly desc: ViewKey;
  readonly url: string;
}

/**
 * `name` is only the last part of the path: 'PlantMain' becomes `ui/prefabs/plant/PlantMain`.
 */
const tab = (panel: PlantPanel, index: CliModIndex, desc: ViewKey, name: string): PlantTab => ({
  panel,
  index,
  desc,
  url: `ui/prefabs/plant/${name}`,
});

/** The parts of the plant page that don't belong to plants, decks, line-ups or battlefields. */
class Model extends BaseModel {
  /** The attributes shared by all plants. */
  attr: Item<SC10500, 'attr'>[] | null = null;
  readonly panels: readonly PlantTab[] = [
    tab(PlantPanel.Plant, CliModIndex.EDU, langEnum.UI_PLANT_DECK, 'PlantMain'),
    tab(PlantPanel.Comb, CliModIndex.EDU_COMB, langEnum.UI_PLANT_SUG, 'PlantCombMain'),
    tab(PlantPanel.Skin, CliModIndex.EDU_SKIN, langEnum.UI_PLANT_SKIN, 'PlantSkinMain'),
  ];

  clearData(): void {}

  updatePlants({ fight, plants, attr }: Pick<SC10500, 'fight' | 'plants' | 'attr'>): void {
    DeckModel.setDecks(fight);
    CollectionModel.setPlants(plants);
    // This emits `UPDATE_ATTR` on its own, ahead of `UPDATE_PLANTS` below. Decks and plants are
    // already stored by then.
    this.updateAttr(attr);
    EventMgr.emit(PlantEvent.UPDATE_PLANTS);
  }

  setSpriteFrame(sprite: Sprite, name: string): void {
    EDataUtil.setSpriteFrame(sprite, `ui/atlas/plant/${name}`);
  }

  /** By its code or its name; 0 if the plants don't have it. */
  getAttrValue(attribute: number | string): number {
    // The list is keyed by code, so a name has to be converted first; a number is taken as the
    // code itself.
    const code = typeof attribute === 'string' ? AttrVO.name2Code(attribute) : attribute;
    return this.attr?.find(({ key }) => key === code)?.val ?? 0;
  }

  updateAttr(attr: Item<SC10500, 'attr'>[]): void {
    // Replaces the whole list rather than merging, so an attribute missing from the new one reads
    // as 0 from then on.
    this.attr = attr;
    EventMgr.emit(PlantEvent.UPDATE_ATTR);
  }
}

/** Everything that the plant page shows. */
export const PlantModel = handOn(new Model(), CollectionModel, DeckModel, LineUpModel, SkinModel);
