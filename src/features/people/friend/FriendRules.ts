/*
 * Registers, for each friend module, when it is open or what its red point counts and which events
 * the count depends on. It works by being imported and exports nothing.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { ChatEvent } from '../chat/ChatEvent';
import { ChatModel } from '../chat/ChatModel';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';

/** The friends' page, and its tabs. */
Setting.add(Mod.MAIN_SOCIAL, { redPoint: {} });
Setting.add(Mod.FRIEND, { redPoint: {} });
Setting.add(Mod.FRIEND_REAL, { open: { check: () => FriendModel.hasRealFriend() } });
/** Unread messages from friends. Those from others are counted in the chat. */
Setting.add(Mod.FRIEND_SELF, {
  redPoint: {
    on: [ChatEvent.UPDATE_RED, ChatEvent.UPDATE_PERSON_MSGS, FriendEvent.UPDATE_FRIEND],
    // Two unread messages from one friend and three from another give 5.
    count: () =>
      [...FriendModel.friendDate.keys()].reduce(
        (sum, id) => sum + ChatModel.getPersonRedNum(id),
        0,
      ),
  },
});
// Accepted gifts count against a daily limit, so the event for changed totals matters here too: at
// the limit the count becomes 0.
Setting.add(Mod.FRIEND_GIFT, {
  redPoint: {
    on: [FriendEvent.UPDATE_FRIEND, FriendEvent.UPDATE_FRIEND_VAL, FriendEvent.UPDATE_SEND_NUM],
    count: () => FriendModel.getGiftNum(),
  },
});
Setting.add(Mod.FRIEND_APPLY, {
  redPoint: { on: [FriendEvent.FRIEND_RED_POINT_UPDATA], count: () => FriendModel.getApplyNum() },
});
