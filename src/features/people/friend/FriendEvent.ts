import { event } from '../../../../engine';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { FriendPanel } from './FriendEnum';

export const FriendEvent = {
  /** The requests have changed, or the player has looked at them. */
  FRIEND_RED_POINT_UPDATA: event('FRIEND_RED_POINT_UPDATA'),
  UPDATE_RECOMMEND: event('UPDATE_RECOMMEND'),
  UPDATE_FRIEND: event('FRIEND_UPDATE_FRIEND'),
  /** The waiting gifts have changed, or the player has looked at them. */
  UPDATE_FRIEND_VAL: event('UPDATE_FRIEND_VAL'),
  UPDATE_SEND_NUM: event('UPDATE_SEND_NUM'),
  SELECT_PANEL: event<[panel: FriendPanel]>('FRIEND_SELECT_PANEL'),
  SELECT_SUBPANEL: event<[mod: CliModIndex]>('FRIEND_SELECT_SUBPANEL'),
  /** A friend request has been sent or declined. */
  UPDATA_Send: event('UPDATA_Send'),
  /** The list of friends enters or leaves the mode for removing them. */
  UPDATE_Delete: event('UPDATE_Delete'),
  UPDATE_No_Delete: event('UPDATE_No_Delete'),
};
