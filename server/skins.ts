/*
 * Adds battlefields to the set in the player's garden and sends the client each new one, whether
 * given directly or reached by trophies.
 */
import { PlantEData } from '../assets/data/PlantEData';
import { SkinStatus } from '../src/dataEnum/SkinStatus';
import { SC10507 } from '../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../src/proto/ProtoVO';
import { gardenOf, skinOf } from './garden';
import type { Player } from './Player';

/** The battlefields. */
export const skins = PlantEData.PlantSkinEData ?? {};

export const statusOf = (player: Player, id: number) => ({
  id,
  status: skinOf(player) === id ? SkinStatus.USED : SkinStatus.OWNED,
});

/** Gives a battlefield; the client shows it. */
export function gainSkin(player: Player, id: number): void {
  const owned = gardenOf(player).skins;
  // Repeated gains end here, so the trophy check can go through the whole table again without
  // sending anything twice.
  if (owned.has(id)) return;
  owned.add(id);
  player.send(SC10507.of({ skin: [statusOf(player, id)] }));
}

/** Some battlefields are unlocked by trophies. */
export function gainSkinsByTrophies(player: Player): void {
  for (const [id, { val }] of Object.entries(skins)) {
    const [code, trophies] = val;
    // The bound is inclusive: 500 is enough for 500. Amounts under other codes are compared too,
    // but the next line drops them.
    const isReached = player.assets.max_score >= Number(trophies);
    if (code === AssetVOCodeType.SCORE && isReached) gainSkin(player, Number(id));
  }
}
