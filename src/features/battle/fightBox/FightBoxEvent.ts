import { event } from '../../../../engine';

export const FightBoxEvent = {
  /** The slots have to be redrawn. */
  FightBoxUpdateData: event('FightBoxUpdateData'),
  FightBoxPushData: event('FightBoxPushData'),
  /** An empty slot was tapped. */
  FightBoxTip: event('FightBoxTip'),
};
