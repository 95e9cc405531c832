export const PlantEvent = {
  /** The whole collection is new. */
  UPDATE_PLANTS: 'PLANT_UPDATE_PLANTS',
  /** With the group of a plant that the player didn't own before. */
  ACTIVE_PLANT: 'PLANT_ACTIVE_PLANT',
  /** With the group of an owned plant. */
  UPDATE_PLANT: 'PLANT_UPDATE_PLANT',
  /** A slot of the current deck changed; with the deck's id. */
  UPDATE_GROUP: 'PLANT_UPDATE_GROUP',
  /** Another deck is the current one, or it has changed as a whole; with its id. */
  UPDATE_GROUP_ID: 'PLANT_UPDATE_GROUP_ID',
  UPDATE_ATTR: 'PLANT_UPDATE_ATTR',
  PLANT_CLICK: 'PLANT_PLANT_CLICK',
  /** A plant is being put into the deck; with its card record. */
  PLANT_USE: 'PLANT_PLANT_USE',
  /** With `{ args, node }` after a drag, `{ args, wp }` after a tap. */
  PLANT_USE_END: 'PLANT_PLANT_USE_END',
  UPDATE_SKINS: 'PLANT_UPDATE_SKINS',
  UPDATE_SKIN: 'PLANT_UPDATE_SKIN',
  /** With the id of a skin that the player didn't own before. */
  SKIN_ACTIVE: 'PLANT_SKIN_ACTIVE',
  /** With the id of the skin now in use. */
  SKIN_USED: 'PLANT_SKIN_USED',
  /** Asks for a panel of the plant page: `{ id }`. */
  SWITCH_PANEL: 'PLANT_SWITCH_PANEL',
  STOP_SCROLL: 'PLANT_STOP_SCROLL',
  /** With the panel that the plant page now shows. */
  SELECT_PANEL: 'PLANT_SELECT_PANEL',
  /** With the node to which the plant page is to scroll. */
  PLANT_SCROLLTO: 'PLANT_SCROLLTO',
  /** With the result code, as the next one. */
  Direct_Purchase: 'Direct_Purchase',
  Fast_Group: 'Fast_Group',
  /** The line-ups' red point is to look again. */
  Group_Red: 'Group_Red',
  /** The best players' line-ups have come. */
  CombLibray: 'CombLibray',
  /** Whether the battle guide has news may have changed. */
  combGuidRed: 'combGuidRed',
  /** The experience of an upgrade flies to its counter. */
  FlyExp: 'PLANT_FLY_EXP',
} as const;
