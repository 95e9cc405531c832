/*
 * Turns each group of adornments into rows keyed by the group's first id plus the icon's place in
 * it. Texts, position and the way to get a piece depend on that place too, so reordering icons
 * changes what an id stands for. ItemEData computes the same ids for the matching items.
 */
import { AdornCondition } from '../../src/dataEnum/HeadAdornType';
import type { Data, Row } from '../../src/dataEnum/tables';
import { adornments } from './adornments';
import { plantId } from './plants';

type Adornment = Row<'ChatAdornEData', 'ChatAdornChatBoxEData'>;

/** How to get a piece: the first of each kind is free, heads come with plants, others are won. */
function condition(
  type: number,
  icon: string,
  place: number,
): Pick<Adornment, 'con' | 'par' | 'skip'> {
  // Tested before the type, so that the first head is free as well instead of waiting for its
  // plant.
  if (place === 0) return { con: AdornCondition.AT_ONCE, par: 0 };
  // Icon '1005' leads to plant 5, so icons of this type must be numbers above 1000.
  if (type === 1)
    return { con: AdornCondition.WITH_PLANT, par: plantId(Number(icon) - 1000), skip: 13 };
  return { con: AdornCondition.REWARD, par: 0, skip: 5 };
}

const bubble = (place: number) => ({
  labelcolor: ['5b3a1a', '2f5f1f', '8a2f5f'][place] ?? '5b3a1a',
  height: 44,
  offestwidth: 0,
  offestheight: 24,
});

export const ChatAdornEData: Data<'ChatAdornEData'> = {
  ChatAdornChatBoxEData: Object.fromEntries(
    adornments.flatMap(({ type, first, icons }) =>
      icons.map((icon, place) => [
        first + place,
        {
          type,
          icon,
          name: `chat${type}_name${place + 1}`,
          dec: type === 1 ? `chat1_name${place + 1}` : `chat${type}_desc1`,
          conddec: `chat${type}_conddec${place + 1}`,
          ...condition(type, icon, place),
          pos: place + 1,
          ...(type === 3 && bubble(place)),
        },
      ]),
    ),
  ),
};
