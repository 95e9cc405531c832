/*
 * Builds the battlefield skins, keyed by id; the name and `res_bid` of each come from that id,
 * while the picture names are shared.
 */
import type { Row } from '../../src/dataEnum/tables';

type Skin = Row<'PlantEData', 'PlantSkinEData'>;

/** All battlefields have pictures in the same places. */
const pictures = {
  ...{ down_bg: 'down_bg', down_line: 'down_line', up_bg: 'up_bg', up_line: 'up_line' },
  ...{ share_down_bg: 'down_bg', share_down_line: 'share_down_line' },
  ...{ share_up_bg: 'up_bg', share_up_line: 'share_up_line' },
};

const skin = (id: number, val: Skin['val'], crit_dmg = 0): Skin => ({
  ...{ name: `skin${id}`, res_bid: String(id), val, crit_dmg },
  ...pictures,
});

/**
 * Repeat the key as the argument: `skin` sees only the argument, so a mismatch would give a row
 * another skin's name and `res_bid`.
 */
export const skins: Record<number, Skin> = {
  101: skin(101, [0, 'skin_dsc1']),
  102: skin(102, [4, 1500]),
  103: skin(103, [4, 600], 50000),
  104: skin(104, [1, 480]),
  105: skin(105, [1, 880], 100000),
  106: skin(106, [4, 3000]),
};
