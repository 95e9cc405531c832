import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillExtType } from '../../dataEnum/SkillEDataEnum';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { PlayRole } from '../roles/PlayRole';
import { doSkillData } from '../skill/dispatch';
import { checkSpecialSkill, specialSkillTrigger } from '../skill/specialSkills';
import type { SkillRow, Unit } from '../types';

type Plants = (PlayRole | null)[];

/** Adds a plant to the register of its special skill, or removes it, and lets that skill react. */
export function changeSpecialSkillScriptRoles(side: MapType, plant: PlayRole, add = true): void {
  const special = checkSpecialSkill(plant, false);
  const record = plant.getData();
  if (special === null || !record) return;
  assetsMgr._specialSkillScriptRoles[side] ??= {};
  const kinds = assetsMgr._specialSkillScriptRoles[side];
  kinds[record.getBid()] ??= {};
  const kind = kinds[record.getBid()] ?? {};
  kind[special] ??= [];
  const plants: Plants = kind[special];
  const place = plants.indexOf(plant);
  if (special === SkillEnum.SKILL_GEAR_WHEEL) {
    if (place >= 0) plants[place] = null;
    if (add) plants[record.gridId] = plant;
  } else if (add && place < 0) plants.push(plant);
  else if (!add && place >= 0) plants.splice(place, 1);
  specialSkillTrigger(special, plant, add);
}

/**
 * The registered plants of the same side and kind as this one with a special skill. The list
 * itself, not a copy.
 */
export function getSpecialSkillScriptRoles(unit: Unit, special: SkillEnum): Plants | null {
  const kinds = assetsMgr._specialSkillScriptRoles[unit.getMapType()];
  return kinds?.[unit.getData()?.getBid() ?? 0]?.[special] ?? null;
}

/** The same for the first kind on a side that has any. */
export function getSpecialSkillScriptRolesBy(side: MapType, special: SkillEnum): Plants | null {
  const kinds = Object.values(assetsMgr._specialSkillScriptRoles[side] ?? {});
  const having = kinds.find((kind) => kind[special]?.some((plant) => plant !== null));
  return having?.[special] ?? null;
}

/** The skills for each extension of a side, looked up only once. */
const sideSkills = new Map<SkillExtType, readonly SkillRow[]>();

function skillsOf(key: SkillExtType): readonly SkillRow[] {
  const known = sideSkills.get(key);
  if (known) return known;
  const row = EDataUtil.getEData('SkillEData', 'SkillExtTypeEData', key);
  const skills = row?.script.flatMap((id) => assetsMgr.getSkillData(id) ?? []) ?? [];
  if (row) sideSkills.set(key, skills);
  return skills;
}

/** Runs a side's own skills that are due. */
export function doCharSkill(side: MapType): void {
  const character = assetsMgr.getCharacterData(side);
  const ext = character?.ext;
  if (!character || !ext) return;
  for (const name in ext) {
    const key: SkillExtType = Number(name);
    for (const skill of skillsOf(key)) {
      const now = character.checkSkillPlay(skill);
      if (Number.isNaN(now)) continue;
      const isDone = doSkillData(skill, null, character, ext[key]);
      if (isDone) character.setSkillPlayMS(skill.bid, now);
    }
  }
}
