export enum ChatChannel {
  World = 1,
  Person = 2,
  Union = 3,
}

/** Of the world's channel. */
export enum ChatLanguage {
  SimplifiedChinese = 101,
  English = 102,
  TraditionalChinese = 103,
  Filipino = 104,
  Malaysian = 105,
  Indonesian = 106,
}

/** What a message is, in its `battle_type`. Rooms use the same numbers. */
export enum ChatMsgType {
  Share = -1,
  Normal_Msg = 0,
  Team = 2,
  PVP = 8,
}
