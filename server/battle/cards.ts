import { PlantEData } from '../../assets/data/PlantEData';
import { PlantSubEData } from '../../assets/data/PlantSubEData';
import { SkillEData } from '../../assets/data/SkillEData';
import { BuffEnum, SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import type { SkillArguments, SkillScript } from '../../src/dataEnum/scriptArguments';
import type { Row } from '../../src/dataEnum/tables';
import type { MatchType } from '../../src/proto/codes';
import { AttrVO, type AttrVOCodeType } from '../../src/proto/ProtoVO';
import { cardAttributes, setPlantAttributes } from '../../src/rules/attributes';
import { dragSkills } from '../../src/rules/drop';
import type { Card as Strength } from '../../src/rules/strength';
import { bonusesOf } from '../bonuses';
import { deckOf } from '../garden';
import type { Player } from '../Player';
import { fightOf } from './fights';

type Group = Row<'PlantEData', 'PlantAttrGroupEData'>;

/** A card of a side's deck. */
export interface Card {
  /** The plant's row, which is also the card's id. */
  readonly bid: number;
  readonly evo: number;
  /** The level in this battle. */
  lev: number;
  readonly attr: AttrVO;
  readonly cskill: readonly number[];
  readonly growth: Group;
  readonly strength: Strength;
  readonly duties: Duties;
  /** What the plant can do when dragged, besides merging. */
  readonly dragSkill: SkillEnum | undefined;
}

/** The server's part in the skills of a kind of plant; the codes name its attributes. */
interface Duties {
  /** The amount of energy it brings, and how often. */
  readonly energy?: readonly [amount: AttrVOCodeType, time: AttrVOCodeType];
  /** It grows by itself after this time multiplied by its level. */
  readonly growsIn?: AttrVOCodeType;
  /** Its hits bring energy. */
  readonly absorbs: boolean;
  /** What it calls onto the path, how often, and with which share of its attack or for how long. */
  readonly calls?: SkillArguments[SkillEnum.SKILL_CALL];
  /** When merged to one of these levels, it calls at once. */
  readonly callsAt: readonly number[];
  /** Its shots take a share of the health of whatever is around the target. */
  readonly wearsDown: boolean;
  /** What its shots add once one of its kind has the highest merge level: see `groupDamage`. */
  readonly fire?: SkillArguments[SkillEnum.SKILL_MAX_FIRE];
}

const noGrowth: Group = { card_attr: {}, power_lv_attr: {}, compose_attr: {} };

const scriptsOf = (skills: readonly number[]): SkillScript[] =>
  skills.flatMap((id) => SkillEData.SkillEData?.[id]?.script ?? []);

/** The arguments of a script, if one of the skills uses it. */
export function argumentsOf<Id extends SkillEnum>(
  skills: readonly number[],
  script: Id,
): SkillArguments[Id] | undefined {
  const entry = scriptsOf(skills).find(([id]) => id === script);
  return entry?.[1] as SkillArguments[Id] | undefined;
}

function dutiesOf(skills: readonly number[]): Duties {
  const given = scriptsOf(skills).flatMap(([id, args]) =>
    id === SkillEnum.SKILL_BUFF ? args : [],
  );
  const buffs = given.flatMap((buff) => SkillEData.SkillBuffEData?.[buff]?.scripts ?? []);
  const energy = buffs.find((entry) => entry[0] === BuffEnum.BUFF_SP);
  const [growsIn] = argumentsOf(skills, SkillEnum.SKILL_INC_LEV) ?? [];
  const levels = argumentsOf(skills, SkillEnum.SKILL_COMPOSE_CALL) ?? [];
  return {
    energy: energy?.[1] as Duties['energy'],
    growsIn,
    absorbs: argumentsOf(skills, SkillEnum.SKILL_ATK_COUNT) !== undefined,
    calls: argumentsOf(skills, SkillEnum.SKILL_CALL),
    callsAt: levels.map(([level]) => level),
    wearsDown: argumentsOf(skills, SkillEnum.SKILL_TYPE_BUFF) !== undefined,
    fire: argumentsOf(skills, SkillEnum.SKILL_MAX_FIRE),
  };
}

/** The deck that the player takes into battles of this kind. */
export function cardsOf(player: Player, type: MatchType): Card[] {
  const deck = fightOf(player.server, type)?.deck?.(player) ?? deckOf(player);
  return deck.flatMap(({ bid, evolved }) => {
    const row = PlantSubEData.PlantEData?.[bid];
    if (!row) return [];
    const growth = PlantEData.PlantAttrGroupEData?.[row.group] ?? noGrowth;
    const scripts = scriptsOf(row.cskill).map(([id]) => id);
    return {
      bid,
      evo: evolved,
      // Level 2 adds nothing to level 1, so players needn't buy it.
      lev: 2,
      attr: cardAttributes(row, growth, evolved > 0, bonusesOf(player, type)),
      cskill: row.cskill,
      growth,
      duties: dutiesOf(row.cskill),
      strength: { quality: row.quality, lev: row.lev },
      dragSkill: dragSkills.find((skill) => scripts.includes(skill)),
    };
  });
}

/** The attributes of a plant of this card. */
export function plantAttributes(card: Card, mergeLevel: number): AttrVO {
  const attr = new AttrVO();
  setPlantAttributes(attr, card, mergeLevel, card.growth);
  return attr;
}
