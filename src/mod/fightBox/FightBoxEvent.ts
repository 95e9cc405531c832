export const FightBoxEvent = {
  /** The slots are to be drawn anew. */
  FightBoxUpdateData: 'FightBoxUpdateData',
  FightBoxPushData: 'FightBoxPushData',
  /** An empty slot was tapped. */
  FightBoxTip: 'FightBoxTip',
} as const;
