import { SC10504, SC10505, SC10506, SC10507 } from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType, AttrVOCodeType } from '../../../src/proto/ProtoVO';
import { pay } from '../../assets';
import { tellBonuses } from '../../bonuses';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { gardenOf, skinOf } from '../../garden';
import type { Player } from '../../Player';
import { gainSkin, skins, statusOf } from '../../skins';

function buy(player: Player, id: number): number {
  const [code, amount] = skins[id]?.val ?? [0, 0];
  if (!skins[id]) return Code.NO_SKIN;
  if (gardenOf(player).skins.has(id)) return Code.SKIN_OWNED;
  if (code !== AssetVOCodeType.DIAMOND) return Code.NOT_OPEN;
  if (!pay(player, { diamond: Number(amount) })) return Code.TOO_FEW_DIAMONDS;
  gainSkin(player, id);
  return Code.BOUGHT;
}

function use(player: Player, id: number): number {
  const garden = gardenOf(player);
  const former = garden.skin;
  if (!garden.skins.has(id)) return Code.SKIN_NOT_OWNED;
  if (former === id) return Code.DONE;
  garden.skin = id;
  player.send(SC10507.of({ skin: [statusOf(player, former), statusOf(player, id)] }));
  tellBonuses(player);
  return Code.SETTING_DONE;
}

/** Battlefields that the player owns and fights on. */
export const battlefield: Feature = {
  gives: [{ has: (item) => !!skins[item], give: gainSkin }],
  bonuses: (player) => [[AttrVOCodeType.CRIT_DMG, skins[skinOf(player)]?.crit_dmg ?? 0]],

  requests: {
    10504(player) {
      // The client treats the first skin as the one everybody has.
      const skin = [...gardenOf(player).skins].map((id) => statusOf(player, id));
      return SC10504.of({ total: Object.keys(skins).length, now: skin.length, skin });
    },

    10505: (player, { id }) => SC10505.of({ id, code: buy(player, id) }),
    10506: (player, { id }) => SC10506.of({ id, code: use(player, id) }),
  },
};
