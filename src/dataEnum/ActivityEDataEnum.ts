/** Activities that the code knows; their ids in the activity table and on the wire. */
export enum ActivityType {
  ARENA = 3,
  MIRR = 9,
  RISK = 10,
  UNION_DUNG = 11,
}
