import { SkillSpecialId } from '../../../src/dataEnum/FightSkillEnum';
import { SkillExtType } from '../../../src/dataEnum/SkillEDataEnum';
import type { Data } from '../../../src/dataEnum/tables';
import { ABSORB_HITS } from '../../../src/rules/energy';
import { allPlants, blessing, every, onDemand, somePlants } from './rows';
import { givesInModes } from './skillScripts';

/** Second wind: repeated for each life the side has lost. */
const wind = blessing(2, 1100, [], { more: { effect_attr: { hurt: 150000 } } });
const secondWind = every(2, 1000, allPlants, [givesInModes(wind, wind)]);

onDemand(SkillSpecialId.SKILL_TWINS, somePlants(2), [], { res: [[0, '20015']] });

const nothing = { script: [], sync_times: 0 };

/** What the extensions of a side do to it. */
export const SkillExtTypeEData: Data<'SkillEData'>['SkillExtTypeEData'] = {
  [SkillExtType.WIND]: { ...nothing, script: [secondWind.bid] },
  [SkillExtType.DE_DEF]: nothing,
  [SkillExtType.SP_COST_DEL]: nothing,
  // King Pumpkin's hits are reported to the server when they bring energy.
  [SkillExtType.ATK_COUNT]: { ...nothing, sync_times: ABSORB_HITS },
};
