import type { Component } from '../../engine';
import type { BuffEnum, SkillEnum } from '../dataEnum/FightSkillEnum';
import type { BuffArguments, SkillArguments } from '../dataEnum/scriptArguments';
import type { DataFiles, Row } from '../dataEnum/tables';
import type { AttrVOCodeType } from '../proto/codes';
import type { Item, SC10200, SC10221 } from '../proto/ProtoMessages';
import type { PoolType } from '../util/PoolType';
import type { MapType, PlayStatus } from './enums';
import type { MapBaseNode } from './map/MapBaseNode';
import type { MapPath } from './map/MapPath';
import type { MapTypeNode } from './map/MapTypeNode';
import type { BaseBuffPlayer } from './player/buffPlayer/BaseBuffPlayer';
import type { ChangeHpBuffPlayer } from './player/buffPlayer/ChangeHpBuffPlayer';
import type { ChangeShapeBuffPlayer } from './player/buffPlayer/ChangeShapeBuffPlayer';
import type { ElementBuffPlayer } from './player/buffPlayer/ElementBuffPlayer';
import type { StopActionBuffPlayer } from './player/buffPlayer/StopActionBuffPlayer';
import type { UniqueBuffPlayer } from './player/buffPlayer/UniqueBuffPlayer';
import type { CalcHurtPlayer } from './player/CalcHurtPlayer';
import type { ComposeBossPlayer } from './player/ComposeBossPlayer';
import type { ExplodePlayer } from './player/ExplodePlayer';
import type { FlyPlayer } from './player/FlyPlayer';
import type { LightRectPlayer } from './player/LightRectPlayer';
import type { LinkLightPlayer } from './player/LinkLightPlayer';
import type { RunPlayer } from './player/RunPlayer';
import type { ScalePlayer } from './player/ScalePlayer';
import type { ShootPlayer } from './player/ShootPlayer';
import type { SkillHurtPlayer } from './player/SkillHurtPlayer';
import type { SkillScriptPlayer } from './player/SkillScriptPlayer';
import type { UpdateHpPlayer } from './player/UpdateHpPlayer';
import type { BasePlayerData } from './roleData/BasePlayerData';
import type { BaseRole } from './roles/BaseRole';
import type { LevRole } from './roles/LevRole';
import type { MapRole } from './roles/MapRole';
import type { MonsterRole } from './roles/MonsterRole';
import type { PlayRole } from './roles/PlayRole';
import type { TargetLevRole } from './roles/TargetLevRole';

/** Health and damage: a number, or a 64-bit integer as decimal text. Use only `util/int64` to add them. */
export type Amount = number | string;
export type Code = AttrVOCodeType;

export type SkillRow = Row<'SkillEData', 'SkillEData'>;
export type BuffRow = Row<'SkillEData', 'SkillBuffEData'>;
export type EffectRow = Row<'EffectEData', 'EffectEData'>;
/** The layout of an adventure's battlefield. */
export type RiskLayout = DataFiles['RiskLevelEData'][number];

/** The complete state of a battle, and its parts. */
export type BattleMessage = SC10200 | SC10221;
export type SideEntry = Item<BattleMessage, 'roles'>;
export type PlantEntry = Item<BattleMessage, 'plants'>;
export type MonsterEntry = Item<BattleMessage, 'mons'>;
export type CallEntry = Item<BattleMessage, 'calls'>;
export type DeckEntry = Item<SideEntry, 'base_plants'>;
/** A plant that one of the next calls or merges will bring. */
export type QueueEntry = Item<SideEntry, 'random_plants'>;
export type ExtEntry = Item<SideEntry, 'ext'>;

export type UnitRecord = BasePlayerData;
export type Unit = BaseRole;
export type Monster = MonsterRole;
/** A deck card on either side. */
export type Card = LevRole | TargetLevRole;
export type Path = MapPath;
export type BattleMap = MapBaseNode;
export type SidePanel = MapTypeNode;

/** Units by the kind of their record. */
export interface Units {
  [PoolType.TYPE_ROLE_MAP]: MapRole;
  [PoolType.TYPE_ROLE_PLAY]: PlayRole;
  [PoolType.TYPE_ROLE_LEV]: Card;
  [PoolType.TYPE_ROLE_MONSTER]: MonsterRole;
}
export type UnitKind = keyof Units;

/** Anything that can cast a skill: a unit, or a side with skills of its own. */
export interface Caster {
  /** Null for a side. */
  getData(): UnitRecord | null;
  /** If `alive` is false, dying units count as valid. */
  getIsValid(alive?: boolean): boolean;
  getMapType(): MapType;
  getMap(): Path | null;
  /** Uids already picked by skills that don't repeat targets. The list itself, for modification. */
  getRandomUids(): number[];
}

/** An ongoing action of a unit, updated every frame. */
export interface Player {
  next: Player | null;
  /** If above 0, it goes ahead of those already waiting. */
  priority: number;
  getType(): PoolType | null;
  setPlayRole(unit: Component): void;
  update(dt: number): PlayStatus;
  unuse(): void;
}

/** The action and buff players, by kind. */
export interface Players {
  [PoolType.TYPE_PLAYER_RUN]: RunPlayer;
  [PoolType.TYPE_PLAYER_SHOOT]: ShootPlayer;
  [PoolType.TYPE_PLAYER_LINK_LIGHT]: LinkLightPlayer;
  [PoolType.TYPE_PLAYER_EXPLODE]: ExplodePlayer;
  [PoolType.TYPE_PLAYER_FLY]: FlyPlayer;
  [PoolType.TYPE_PLAYER_SCALE]: ScalePlayer;
  [PoolType.TYPE_PLAYER_SKILL_SCRIPT]: SkillScriptPlayer;
  [PoolType.TYPE_PLAYER_LINK_RECT]: LightRectPlayer;
  [PoolType.TYPE_PLAYER_SKILL_HURT]: SkillHurtPlayer;
  [PoolType.TYPE_PLAYER_COMPOSE_BOSS]: ComposeBossPlayer;
  [PoolType.TYPE_PLAYER_UPDATE_HP]: UpdateHpPlayer;
  [PoolType.TYPE_PLAYER_CALC_HURT]: CalcHurtPlayer;
  [PoolType.TYPE_PLAYER_CHANGE_HP_BUFF]: ChangeHpBuffPlayer;
  [PoolType.TYPE_PLAYER_BASE_BUFF]: BaseBuffPlayer;
  [PoolType.TYPE_PLAYER_CHANGE_SHAPE_BUFF]: ChangeShapeBuffPlayer;
  [PoolType.TYPE_PLAYER_ELEMENT_BUFF]: ElementBuffPlayer;
  [PoolType.TYPE_PLAYER_STOP_ACTION_BUFF]: StopActionBuffPlayer;
  [PoolType.TYPE_PLAYER_UNIQUE_BUFF]: UniqueBuffPlayer;
}
export type PlayerKind = keyof Players;

/** Refers to a monster as a target, and is told when it leaves. */
export interface BreakRef {
  breakDoing(unit: Unit, again: boolean): void;
}

/** The execution of one entry in a skill's list of scripts. */
export interface Run {
  readonly caster: Caster | null;
  readonly skill: SkillRow;
  readonly id: SkillEnum;
  readonly targets: readonly Unit[];
  readonly count: number;
}

/** The functions for skill scripts. */
export type Scripts = {
  readonly [Id in SkillEnum]?: (run: Run, args: SkillArguments[Id]) => void;
};

/** The functions for buff scripts, called each time the buff acts. */
export type BuffScripts = {
  readonly [Id in BuffEnum]?: (buff: BaseBuffPlayer, args: BuffArguments[Id]) => void;
};
