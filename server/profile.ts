import { LevelEData } from '../assets/data/LevelEData';
import type { Player } from './Player';

const tiers = Object.values(LevelEData.LevelDuanEData ?? {});

/** The highest tier that so many trophies reach. */
export const tierWith = (trophies: number): number =>
  tiers.filter(({ condition }) => trophies >= condition).length;

export const tierOf = ({ assets }: Player): number => tierWith(assets.score);

/** What others see of a player in lists, chats and cards. */
export const profileOf = (player: Player) => ({
  id: player.id,
  name: player.name,
  sex: player.sex,
  /** Face and frame, by their type. */
  face_id: player.look,
  level: player.level,
  tier: tierOf(player),
  trophies: player.assets.score,
});
