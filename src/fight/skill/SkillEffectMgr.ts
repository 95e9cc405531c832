import type { Item, SC10223 } from '../../proto/ProtoMessages';
import type { SkillRow } from '../types';
import type { Spot } from './firstStage';

type Target = Item<SC10223, 'tars'>;

/** Shows the skills that the server casts. */
export class SkillEffectMgr {
  private static instance: SkillEffectMgr | null = null;

  static getInstance(): SkillEffectMgr {
    SkillEffectMgr.instance ??= new SkillEffectMgr();
    return SkillEffectMgr.instance;
  }

  /** By a unit, or from a cell. `preOnly`: no more than cast, flight and impact. */
  doSkill(
    _skillId: number,
    _casterUid: number,
    _targets: readonly Target[],
    _casterCell = 0,
    _casterRealm = 0,
    _preOnly = false,
  ): void {}

  /** What a skill shows after its impact. */
  doOtherSkill(_caster: Spot, _targets: readonly Spot[], _skill: SkillRow): void {}
}
