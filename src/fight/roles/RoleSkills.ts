import {
  ActionFlagType,
  type SkillEnum,
  SkillPlayType,
  SkillScriptPlayType,
} from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { playFightSound } from '../playFightSound';
import { skillLib } from '../skill/skillLib';
import type { SkillRow, Unit } from '../types';
import { RoleTargets } from './RoleTargets';
import { firstPause, pause } from './skillPauses';

/** A longer delay isn't due to the frame rate: the unit has waited for a target, or has just become faster. */
const LATE_MS = 100;

/** Counts how often a skill was used until another one replaces it. */
interface ReplaceSkill {
  count: number;
  replaceSkillId: number | null;
}

/** Determines when a unit uses its skills. */
export class RoleSkills extends RoleTargets {
  /** By skill: time of the last use, and the end of the initial delay. */
  readonly _skillPlayMS = new Map<number, number>();
  readonly _firstSkillDelayMS = new Map<number, number>();
  _replaceSkill: Record<number, ReplaceSkill> | null = null;

  /** Uses the skills for this trigger that are due; null: all skills at once. */
  doSkill(
    play: SkillPlayType | null = SkillPlayType.INTERVAL,
    script: SkillScriptPlayType = SkillScriptPlayType.INTERVAL,
    given: readonly Unit[] | null = null,
  ): void {
    if (assetsMgr.isPause || !this._data || !this.getMap()) return;
    const { life } = this.node;
    for (const skill of this._data.skillRows) {
      if (play !== null && !this.isTriggered(skill, play)) continue;
      const due = this.checkSkillPlay(skill);
      if (play !== null && Number.isNaN(due)) continue;
      this.playDue(skill, script, given);
      if (this.node.life !== life) return;
      this.keepPace(skill.bid, due);
    }
  }

  /** Starts the next interval when the skill was due, so that plants shoot just as often at a low frame rate. */
  private keepPace(id: number, due: number): void {
    const late = this.getSkillPlayMS(id) - due;
    if (late > 0 && late < LATE_MS) this.setSkillPlayMS(id, due);
  }

  private isTriggered({ trigger_type: own }: SkillRow, play: SkillPlayType): boolean {
    if ((own || SkillPlayType.INTERVAL) === play) return true;
    return own === SkillPlayType.HAS_ADD_BUFF && this.hasAddBuff();
  }

  private playDue(
    skill: SkillRow,
    script: SkillScriptPlayType,
    given: readonly Unit[] | null,
  ): void {
    if (this.isActionFlagOn(ActionFlagType.STOP_SKILL) || !this.getCanPlayAction()) {
      this.postpone(skill, script);
      return;
    }
    const instead = this.takeReplacement(skill.bid);
    if (instead && script === SkillScriptPlayType.INTERVAL) this.setSkillPlayMS(skill.bid);
    const targets = this.getTargetRoles(instead ?? skill, given);
    if (!targets?.length) this.postpone(skill, script);
    if (!targets?.length || Number.isNaN(this.checkFirstPlaySkill(skill))) return;
    const moment = instead ? (instead.is_bullet ?? SkillScriptPlayType.HIT) : script;
    if (this._doSkillAction(moment, instead ?? skill, targets)) this.playSkillSound(skill);
  }

  /** If a skill has been used before, it waits another interval before looking for targets again. */
  private postpone({ bid }: SkillRow, script: SkillScriptPlayType): void {
    if (script === SkillScriptPlayType.INTERVAL && this._skillPlayMS.has(bid)) {
      this.setSkillPlayMS(bid);
    }
  }

  /** The skill that takes the place of another one this time. The count starts over. */
  private takeReplacement(id: number): SkillRow | null {
    const record = this.getReplaceSkill(id);
    if (!record?.replaceSkillId) return null;
    const skill = assetsMgr.getSkillData(record.replaceSkillId);
    record.count = 0;
    record.replaceSkillId = null;
    return skill;
  }

  playSkillSound({ sound }: SkillRow): void {
    if (sound && this.getMapType() === MapType.MAP_SELF) playFightSound(String(sound));
  }

  /** Uses a skill once; false for a shot without a target. */
  _doSkillAction(
    script: SkillScriptPlayType,
    skill: SkillRow,
    targets: readonly Unit[] | null,
  ): boolean {
    skillLib.doSkillScript(skill, { caster: this.self, targets, moment: script });
    if (skill.type || !(Number(skill.firing_bullets) > 0)) return true;
    if (!targets) return false;
    const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_SHOOT);
    player.setShootArgs(targets, skill, skill.bullet_type);
    this.self.addPlayer(player);
    return true;
  }

  /** When the skill became due; NaN if it isn't. */
  checkSkillPlay(skill: SkillRow): number {
    const last = this.getSkillPlayMS(skill.bid);
    const now = assetsMgr.fightMS;
    const isFirst = Number.isNaN(last) && !!(skill.fcd || skill.fcd1);
    const wait = isFirst ? firstPause(this, skill) : pause(this, skill);
    if (isFirst && wait <= 0) return now;
    const due = (Number.isNaN(last) ? this.createMS : last) + wait;
    return now >= due ? due : Number.NaN;
  }

  private get createMS(): number {
    return this._data?.getCreateMS() ?? Number.NaN;
  }

  /** NaN while a random delay still prevents the first use. */
  checkFirstPlaySkill(skill: SkillRow): number {
    const now = assetsMgr.fightMS;
    const last = this.getSkillPlayMS(skill.bid);
    if (!Number.isNaN(last)) return last;
    if (Number.isNaN(this.createMS)) return Number.NaN;
    const delays = this._firstSkillDelayMS;
    if (skill.randomtime && !delays.has(skill.bid)) {
      delays.set(skill.bid, now + this.drawDelay(skill.randomtime));
    }
    return now >= (delays.get(skill.bid) ?? now) ? now : Number.NaN;
  }

  private drawDelay([least, most]: readonly [number, number]): number {
    if (most <= least) return 0;
    const shift = assetsMgr.randomRange(0, this.createMS);
    const seed = this.createMS + (assetsMgr.randomRange(0, 10) > 5 ? -shift : shift);
    return assetsMgr.pseudoRandomRangeInt(seed, least, most);
  }

  getSkillPlayMS(id: number): number {
    return this._skillPlayMS.get(id) ?? Number.NaN;
  }

  setSkillPlayMS(id: number, ms?: number): void {
    this._skillPlayMS.set(id, ms || assetsMgr.fightMS);
  }

  getReplaceSkill(id: number): ReplaceSkill | null {
    return this._replaceSkill?.[id] ?? null;
  }

  setReplaceSkill(id: number, record: ReplaceSkill): void {
    this._replaceSkill ??= {};
    this._replaceSkill[id] = record;
  }

  /** Uses a skill regardless of its timing. */
  doExtSkill(skill: SkillRow | number): void {
    const row = typeof skill === 'number' ? assetsMgr.getSkillData(skill) : skill;
    if (row) skillLib.doSkillScript(row, { caster: this.self, targets: this.getTargetRoles(row) });
  }

  /** Runs a script from the first skill that has it. Returns that skill. */
  runSkillScript(id: SkillEnum, targets: readonly Unit[]): SkillRow | null {
    const skill = targets.length > 0 ? this.getScriptSkill(id) : null;
    const args = skillLib.getSkillDataScript(skill, id);
    if (skill && args) skillLib.runSkillScript(skill, id, this.self, args, targets);
    return skill;
  }

  /** The first skill with this script. */
  getScriptSkill(id: SkillEnum): SkillRow | null {
    const rows = this._data?.skillRows ?? [];
    return rows.find((skill) => skillLib.getSkillDataScript(skill, id)) ?? null;
  }

  /** The colour of its first skill, or the picture of its shots. */
  getSkillInfo(colour = true): string | null {
    const rows = this._data?.skillRows ?? [];
    if (!colour) return rows.find((skill) => skill.bullet_res)?.bullet_res ?? null;
    const hex = rows[0]?.colour1;
    return hex ? `#${hex}` : null;
  }

  getCanPlayAction(): boolean {
    return !assetsMgr.isPause && !assetsMgr.getMapTypeStopAction(this.getMapType());
  }

  /** Resets all skills to never having been used. */
  protected forgetSkills(): void {
    this._skillPlayMS.clear();
    this._firstSkillDelayMS.clear();
    this._replaceSkill = null;
  }
}
