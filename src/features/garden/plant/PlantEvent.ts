import { event, type Node } from '../../../../engine';
import type { PlantPanel } from './PlantEnum';
import type { PlantCard } from './PlantItem';

/** Where a plant was dropped: its card after a drag, a point of the scene after a tap, or nowhere. */
export interface PlantDrop {
  readonly args: PlantCard;
  readonly node?: Node;
  readonly wp?: { x: number; y: number };
}

export const PlantEvent = {
  /** The whole collection is new. */
  UPDATE_PLANTS: event('PLANT_UPDATE_PLANTS'),
  /** The player didn't own this plant before. */
  ACTIVE_PLANT: event<[group: number]>('PLANT_ACTIVE_PLANT'),
  /** Of an owned plant. */
  UPDATE_PLANT: event<[group: number]>('PLANT_UPDATE_PLANT'),
  /** A slot of the current deck changed. */
  UPDATE_GROUP: event<[deck: number]>('PLANT_UPDATE_GROUP'),
  /** Another deck is the current one, or it has changed as a whole. */
  UPDATE_GROUP_ID: event<[deck: number]>('PLANT_UPDATE_GROUP_ID'),
  UPDATE_ATTR: event('PLANT_UPDATE_ATTR'),
  PLANT_CLICK: event('PLANT_PLANT_CLICK'),
  /** A plant is being put into the deck. */
  PLANT_USE: event<[plant: PlantCard]>('PLANT_PLANT_USE'),
  PLANT_USE_END: event<[drop: PlantDrop]>('PLANT_PLANT_USE_END'),
  UPDATE_SKINS: event('PLANT_UPDATE_SKINS'),
  UPDATE_SKIN: event('PLANT_UPDATE_SKIN'),
  /** The player didn't own this skin before. */
  SKIN_ACTIVE: event<[id: number]>('PLANT_SKIN_ACTIVE'),
  /** This skin is now in use. */
  SKIN_USED: event<[id: number]>('PLANT_SKIN_USED'),
  /** Asks for a panel of the plant page. */
  SWITCH_PANEL: event<[panel: { id: PlantPanel }]>('PLANT_SWITCH_PANEL'),
  STOP_SCROLL: event('PLANT_STOP_SCROLL'),
  /** The plant page now shows this panel. */
  SELECT_PANEL: event<[panel: PlantPanel]>('PLANT_SELECT_PANEL'),
  /** The plant page is to scroll to this node. */
  PLANT_SCROLLTO: event<[node: Node]>('PLANT_SCROLLTO'),
  Direct_Purchase: event<[code: number]>('Direct_Purchase'),
  Fast_Group: event<[code: number]>('Fast_Group'),
  /** The line-ups' red point is to look again. */
  Group_Red: event('Group_Red'),
  /** The best players' line-ups have come. */
  CombLibray: event('CombLibray'),
  /** A line-up's card shows something else. */
  LINE_UP_SHOWN: event('LINE_UP_SHOWN'),
  /** Whether the battle guide has news may have changed. */
  combGuidRed: event('combGuidRed'),
  /** The experience of an upgrade flies to its counter. */
  FlyExp: event('PLANT_FLY_EXP'),
};
