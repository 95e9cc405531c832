import { tierOf } from './features/account/role';
import type { Player } from './Player';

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
