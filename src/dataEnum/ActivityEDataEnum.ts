/** Activities known to the code, with their ids in the activity table and in messages. */
export enum ActivityType {
  ARENA = 3,
  MIRR = 9,
  RISK = 10,
  UNION_DUNG = 11,
}
