/** The panels of the friends' page. */
export enum FriendPanel {
  Friend = 1,
  Union = 2,
  /** Friends on the platform that the game runs on. */
  Real = 3,
}

/** Fields of a friend that are updated individually. */
export enum FRIEND_STATUS {
  LEV = 1,
  SCORE = 2,
  IS_ONLINE = 3,
  LOGIN_TIME = 4,
  IS_SEND = 5,
  IS_RECV = 6,
  RECV_TIME = 7,
}

/** The state of a friend's gift. */
export enum FRIEND_RECV {
  none = 0,
  gain = 1,
  over = 2,
}
