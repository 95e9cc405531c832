import { GUIDE_ACTION_TYPE } from '../../../src/features/start/guide/GuideEnum';

/** What the steps of the tutorial do and wait for. */

/** The events of the client's bus and of the tutorial itself. */
export const Told = {
  BEGIN: 'first_enter_game',
  NEXT: 'guide_do_next',
  CHECK_WAY: 'guide_check_enter_game',
  TIPS: 'guide_change_show_tips',
  QUIT_BATTLE: 'guide_quit_dung',
  ASSIST: 'guide_assist',
  NAMED: 'REFRESH_NAME',
  NOT_NAMED: 'REFRESH_NAME_FAIL',
  RECORD: 'ROLE_UPDATE_BASE',
  MAP: 'battle_map_init',
  END: 'dung_complete',
  PLANT: 'battle_item_chagne',
  MERGE: 'battle_item_compose',
  ENERGY: 'refresh_fight_sp',
  BOSS: 'battle_monster_born',
  MAIN: 'MAIN_MAIN_INIT',
  MAIN_FREE: 'MAIN_MAIN_FREE',
  TAB: 'MAIN_MAIN_MENU_SELECT',
  CLOSED: 'UI_ON_CLOSE',
  OPENED: 'UI_ON_OPEN_',
} as const;

export type Words = readonly [chinese: string, english: string];

/** Something to point at. */
export interface Target {
  readonly node: string;
  readonly childIndex?: number;
}

interface Offset {
  readonly x?: number;
  readonly y?: number;
}

const { OPEN_UI, CLOSE_UI, ADD_EVENTS, EMIT_EVENTS } = GUIDE_ACTION_TYPE;

export const open = (val: string, args: unknown = {}) => ({ action: OPEN_UI, val, args });
export const close = (val: string | number) => ({ action: CLOSE_UI, val });
export const closeMask = close('GuideMaskView');

export const emit = (...events: readonly (string | readonly [string, unknown])[]) => ({
  action: EMIT_EVENTS,
  val: events.map((each) =>
    typeof each === 'string' ? { name: each } : { name: each[0], args: each[1] },
  ),
});

export const next = emit(Told.NEXT);

interface WaitOptions {
  readonly isChapter?: boolean;
  /** Also checks whether it already holds. */
  readonly emit?: boolean;
  readonly callback?: { readonly fun: string; readonly args: readonly unknown[] };
}

/** `fun`: one of the guide's tests, followed by the values it compares with. */
export function waitFor(
  name: string,
  fun: string,
  args: readonly unknown[] = [],
  { callback, ...options }: WaitOptions = {},
) {
  const val = { args, ...(callback && { callback }) };
  return { action: ADD_EVENTS, val: [{ name, fun, val, ...options }] };
}

/** In the strip between the two gardens. */
const said = (text: Words) => ({ node: 'fighterNode', offset: { y: 48 }, text });

/** In a battle: dims everything but the target, and lets all touches through. */
export const hint = (words: Words, target?: Target | { card: 1 }, finger: Offset = {}) =>
  open('GuideMaskView', {
    isNormal: true,
    maskHide: !target,
    attr: {
      ...(target && {
        guide_mask: { ...target, width: 24, height: 24 },
        guide_finger: { ...target, offset: finger },
      }),
      guide_tip: said(words),
    },
  });

/** In a battle: points at something familiar, without dimming the rest. */
export const reminder = (words: Words, node: string, finger: Offset) =>
  open('GuideMaskView', {
    isNormal: true,
    maskHide: true,
    attr: { guide_finger: { node, offset: finger }, guide_tip: said(words) },
  });

/** In a battle: the hand drags a plant from one cell to the other. */
export const dragging = (words: Words, from_grid: number, to_grid: number) =>
  open('GuideMaskView', {
    isNormal: true,
    attr: {
      guide_mask: { from_grid, to_grid, width: 12, height: 24, offset: { y: -8 } },
      guide_finger: { from_grid, to_grid, move: true, offset: { y: -16 } },
      guide_tip: said(words),
    },
  });

/** On the main view: any touch closes it, and one on the target also reaches the target. */
export const pointer = (target: Target, words: Words, arrow: Offset, tip: Offset) =>
  open('GuideMaskView', {
    eventNext: true,
    closeSelf: true,
    attr: {
      guide_mask: { ...target, width: 24, height: 24, useCapture: true, canIgnoreCapture: true },
      guide_arrow: { ...target, offset: arrow },
      guide_tip: { ...target, offset: tip, text: words },
    },
  });
