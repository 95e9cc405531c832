import { event } from '../../../../engine';

export const FightBoxEvent = {
  /** The slots are to be drawn anew. */
  FightBoxUpdateData: event('FightBoxUpdateData'),
  FightBoxPushData: event('FightBoxPushData'),
  /** An empty slot was tapped. */
  FightBoxTip: event('FightBoxTip'),
};
