import { LevelEData } from '../assets/data/LevelEData';
import { SC10301 } from '../src/proto/ProtoMessages';
import type { Player } from './Player';
import { isVip } from './privileges';

const tiers = Object.values(LevelEData.LevelDuanEData ?? {});

/** The highest tier for this many trophies. */
export const tierWith = (trophies: number): number =>
  tiers.filter(({ condition }) => trophies >= condition).length;

export const tierOf = ({ assets }: Player): number => tierWith(assets.score);

/** What others see of a player in lists, chats and cards. */
export const profileOf = (player: Player) => ({
  id: player.id,
  name: player.name,
  sex: player.sex,
  /** Face and frame, by type. */
  face_id: player.look,
  level: player.level,
  tier: tierOf(player),
  trophies: player.assets.score,
});

/** Sends the player their own record. */
export function sendRecord(player: Player): void {
  const { id, name, sex, look: info_list } = player;
  const vip = isVip(player) ? 1 : 0;
  player.send(SC10301.of({ id, name, vip, sex, lev: tierOf(player), info_list }));
}
