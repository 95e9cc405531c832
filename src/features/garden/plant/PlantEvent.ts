import { event, type Node } from '../../../../engine';
import type { PlantPanel } from './PlantEnum';
import type { PlantCard } from './PlantItem';

/**
 * Where a plant was dropped: on the card's node after a drag, at a point of the scene after a tap,
 * or nowhere.
 */
export interface PlantDrop {
  readonly args: PlantCard;
  readonly node?: Node;
  readonly wp?: { x: number; y: number };
}

export const PlantEvent = {
  /** The whole collection has been replaced. */
  UPDATE_PLANTS: event('PLANT_UPDATE_PLANTS'),
  /** The player didn't own this plant before. */
  ACTIVE_PLANT: event<[group: number]>('PLANT_ACTIVE_PLANT'),
  /** An owned plant has changed. */
  UPDATE_PLANT: event<[group: number]>('PLANT_UPDATE_PLANT'),
  /** A slot of the current deck changed. */
  UPDATE_GROUP: event<[deck: number]>('PLANT_UPDATE_GROUP'),
  /** Another deck is in use, or the whole deck has changed. */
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
  /** Opens a panel of the plant page. */
  SWITCH_PANEL: event<[panel: { id: PlantPanel }]>('PLANT_SWITCH_PANEL'),
  STOP_SCROLL: event('PLANT_STOP_SCROLL'),
  /** The plant page now shows this panel. */
  SELECT_PANEL: event<[panel: PlantPanel]>('PLANT_SELECT_PANEL'),
  /** Scrolls the plant page to this node. */
  PLANT_SCROLLTO: event<[node: Node]>('PLANT_SCROLLTO'),
  Direct_Purchase: event<[code: number]>('Direct_Purchase'),
  Fast_Group: event<[code: number]>('Fast_Group'),
  /** The line-ups' red point has to be updated. */
  Group_Red: event('Group_Red'),
  /** The best players' line-ups have arrived. */
  CombLibray: event('CombLibray'),
  /** A line-up's card shows other contents. */
  LINE_UP_SHOWN: event('LINE_UP_SHOWN'),
  /** The battle guide may have news, or no longer have any. */
  combGuidRed: event('combGuidRed'),
  /** The experience from an upgrade flies to its counter. */
  FlyExp: event('PLANT_FLY_EXP'),
};
