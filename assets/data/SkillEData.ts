import { UnitType } from '../../src/dataEnum/scriptArguments';
import type { Data } from '../../src/dataEnum/tables';
import { plants } from './plants';
import { buffs, type Skill, skills } from './skills/rows';
import { SkillExtTypeEData } from './skills/sides';
// Adds the other rows: for plants, for what they call, and for monsters.
import './skills/plants';
import './monsters';

/** Shots use the picture, the impact and the sound of their plant. */
function withLook(skill: Skill): Skill {
  const number = Math.floor(skill.bid / 100);
  if (!skill.firing_bullets) return skill;
  return {
    bullet_res: `shot_${1000 + number}`,
    res: [[0, String(11000 + number)]],
    sound: plants[number - 1]?.sound,
    ...skill,
  };
}

export const SkillEData: Data<'SkillEData'> = {
  SkillEData: Object.fromEntries(Object.entries(skills).map(([bid, row]) => [bid, withLook(row)])),
  SkillBuffEData: buffs,
  SkillExtTypeEData,
  SkillStaticEData: {
    hit_min: 0.2,
    hit_max: 1,
    coop_min: 200000,
    coop_step: 50000,
    mspd_min: 0.3,
    aspd_per_max: 0.3,
    death: [UnitType.SMALL],
    death_effect: '10004',
  },
};
