import { event } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import type { Item, SC15709 } from '../../../proto/ProtoMessages';

export const UnionEvent = {
  /** The list of unions to join has changed. */
  UNION_LIST_UPDATE: event('UNION_UNION_LIST_UPDATE'),
  /** The list of unions the player has asked to join has changed. */
  APPLY_LIST_UPDATE: event('UNION_APPLY_LIST_UPDATE'),
  ADD_APPLY_LIST: event('UNION_ADD_APPLY_LIST'),
  REMOVE_APPLY: event<[union: number]>('UNION_REMOVE_APPLY'),
  /** The player has left their union. */
  UNION_CHANGE: event('UNION_UNION_CHANGE'),
  UNION_UPDATE: event('UNION_UNION_UPDATE'),
  UNION_NUM_UPDATE: event('UNION_UNION_NUM_UPDATE'),
  /** The members have changed. */
  UNION_INFO_UPDATE: event('UNION_UNION_INFO_UPDATE'),
  UNION_INFO_MODIFY: event('UNION_UNION_INFO_MODIFY'),
  /** Somebody has asked to join. */
  ADD_UNION_APPLY: event('UNION_ADD_UNION_APPLY'),
  REMOVE_UNION_APPLY: event<[player: string]>('UNION_REMOVE_UNION_APPLY'),
  CLEAR_UNION_APPLY: event('UNION_CLEAR_UNION_APPLY'),
  TARGET_UPDATE: event<[type: UnionTargetType]>('UNION_TARGET_UPDATE'),
  /** The player's own post has changed. */
  POST_UPDATE: event('UNION_POST_UPDATE'),
  MEMBER_POST_UPDATE: event<[player: string]>('UNION_MEMBER_POST_UPDATE'),
  REMOVE_MEMBER: event<[player: string]>('UNION_REMOVE_MEMBER'),
  /** The reward of a target has been claimed. */
  TARGET_REACH: event<[target: number]>('UNION_TARGET_REACH'),
  SEARCH_LIST: event<[found: readonly Item<SC15709, 'list'>[]]>('UNION_SEARCH_LIST'),
  UNION_BUILD_UPDATE: event('UNION_BUILD_UPDATE'),
  DONATE_UPDATE: event('UNION_DONATE_UPDATE'),
};

/** What a weekly target counts. */
export enum UnionTargetType {
  Arena_Win = 1,
  Team_Bout = 2,
}

export enum UnionBuildType {
  General = 1,
  High = 2,
  Super = 3,
}

/** Higher posts have higher numbers. */
export enum UnionPost {
  Member = 0,
  Vice_Chairman = 1,
  Chairman = 2,
}

export const UNION_PERMISSION_KICK = 1;
export const UNION_PERMISSION_AUDIT = 2;
export const UNION_PERMISSION_EDIT = 4;
export const UNION_PERMISSION_ASSIGN_CHAIRMAN = 8;
export const UNION_PERMISSION_ASSIGN_VICE_CHAIRMAN = 16;

export const UNION_CHAIRMAN_PERMISSION = 31;
export const UNION_VICE_CHAIRMAN_PERMISSION = UNION_PERMISSION_KICK | UNION_PERMISSION_AUDIT;
export const UNION_MEMBER_PERMISSION = 0;

/** The names and permissions of the posts. */
export const UnionMember: Readonly<Record<number, { permission: number; desc: ViewKey }>> = {
  [UnionPost.Member]: { permission: UNION_MEMBER_PERMISSION, desc: langEnum.UI_UNION_MEMBER },
  [UnionPost.Vice_Chairman]: {
    permission: UNION_VICE_CHAIRMAN_PERMISSION,
    desc: langEnum.UI_UNION_VICE_CHAIRMAN,
  },
  [UnionPost.Chairman]: {
    permission: UNION_CHAIRMAN_PERMISSION,
    desc: langEnum.UI_UNION_CHAIRMAN,
  },
};

export const UnionTarget = {
  [UnionTargetType.Arena_Win]: { desc: langEnum.UI_UNION_TARGET_FMT1 },
  [UnionTargetType.Team_Bout]: { desc: langEnum.UI_UNION_TARGET_FMT2 },
};
