import { type NodeSpec, use } from '../../engine';
import { PVPPanelItem } from '../../src/features/battle/result/PVPPanelItem';
import { ResultCrown } from '../../src/features/battle/result/ResultCrown';
import { MapType } from '../../src/fight/enums';
import { RollNumber } from '../../src/ui/components/RollNumber';
import { i18n, label, line, node, type Props, sprite, title } from './kit';
import { board, head } from './results';
import { theme } from './theme';

interface PlayerLook {
  size: readonly [number, number];
  head: Props;
  name: Props & { font: number };
  stats: Props & { font: number; gap: number };
  deck: Props & { gap: number };
  /** Whether there is room for labels next to the figures. */
  hasRoom?: boolean;
}

/** For the player's own panel: the deck is below the figures. */
const large: PlayerLook = {
  size: [664, 262],
  head: { at: [-262, 49] },
  // There is room for a button next to it.
  name: { font: 32, at: [-196, 72], width: 332 },
  stats: { font: 26, at: [-196, 24], gap: 20 },
  deck: { at: [0, -66], scale: 1.4, gap: 0 },
  hasRoom: true,
};

/** For an opponent: the deck is next to the name. */
const small: PlayerLook = {
  size: [600, 100],
  head: { at: [-250, 2], scale: 0.66 },
  name: { font: 24, at: [-206, 19], width: 250 },
  stats: { font: 20, at: [-206, -17], gap: 10 },
  // Leaves the whole width below it to the figures.
  deck: { at: [174, 18], scale: 0.66, gap: -25 },
};

const namedRate = line(
  { gap: 6, height: 36 },
  {
    name: label(18, { text: i18n('UI_INFO_WIN_RATE'), color: theme.secondText }),
    fightLabel: label(large.stats.font),
  },
);

/** A player of the battle, with their deck. The ribbon above shows the outcome for them. */
function player(
  mapType: MapType,
  { size, head: face, name, stats, deck, hasRoom }: PlayerLook,
  props: Props,
  ribbon: boolean,
): NodeSpec {
  const { font } = stats;
  const icon = { size: [font * 1.35, font * 1.35] } as const;
  const figure = label(font, { with: RollNumber });
  const stat = (path: string, value: string, more: Record<string, NodeSpec> = {}) =>
    line({ gap: font * 0.25, height: 36 }, { icon: sprite(path, icon), [value]: figure, ...more });
  return node(
    { size, ...props, with: use(PVPPanelItem, { mapType }) },
    {
      body: node(
        {},
        {
          bgSprite: board('ui/atlas/result/panel1', { size }),
          head: head(face),
          nameLabel: label(name.font, { align: 'left', ...name }),
          stats: line(
            { anchor: [0, 0.5], height: 36, ...stats },
            {
              score: stat('ui/atlas/fight/trophy', 'resultLabel', { gainLabel: label(font) }),
              gold: stat('ui/icons/item/2', 'goldLabel'),
              rate: hasRoom ? namedRate : stat('ui/atlas/main/battle', 'fightLabel'),
              damage: stat('ui/atlas/main/battle', 'damageLabel'),
              medals: stat('ui/icons/item/27', 'bossBoxLabel'),
            },
          ),
          itemNode: line({ height: 80, ...deck }),
        },
      ),
      crown: node(
        { at: [0, size[1] / 2 + 24], active: ribbon, with: ResultCrown },
        {
          // Its foot is behind the ribbon, so that both fit on a small screen.
          resultSprite: sprite('', { size: [124, 121], at: [0, 72] }),
          resultBgSprite: board('ui/atlas/result/title1', { size: [440, 112] }),
          titleLabel: title(48, { at: [0, 6], width: 280 }),
          outcome: sprite(''),
        },
      ),
    },
  );
}

export const playerPanel = (mapType: MapType, props: Props = {}, ribbon = true): NodeSpec =>
  player(mapType, large, props, ribbon);

export const opponentPanel = (props: Props = {}): NodeSpec =>
  player(MapType.MAP_TARGET, small, props, false);
