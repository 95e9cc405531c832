export enum ChatChannel {
  World = 1,
  Person = 2,
  Union = 3,
}

/** Languages of the world channel. */
export enum ChatLanguage {
  SimplifiedChinese = 101,
  English = 102,
  TraditionalChinese = 103,
  Filipino = 104,
  Malaysian = 105,
  Indonesian = 106,
}

/** The kind of a message, sent as its `battle_type`. Rooms use the same numbers. */
export enum ChatMsgType {
  Share = -1,
  Normal_Msg = 0,
  Team = 2,
  PVP = 8,
}
