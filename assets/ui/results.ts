import { type NodeSpec, Sprite, use } from '../../engine';
import { Confetti } from '../../src/features/battle/result/Confetti';
import { FighterHead } from '../../src/features/battle/result/FighterHead';
import { PVPPanelItem } from '../../src/features/battle/result/PVPPanelItem';
import { ResultCrown } from '../../src/features/battle/result/ResultCrown';
import { StrengThenPanel } from '../../src/features/battle/result/StrengThenPanel';
import type { MapType } from '../../src/fight/enums';
import { RollNumber } from '../../src/ui/components/RollNumber';
import {
  button,
  column,
  i18n,
  label,
  line,
  node,
  type Props,
  picture,
  plate,
  sprite,
  title,
} from './kit';

/** A picture that stretches; code may put another one in its place. */
export const board = (path: string, props: Props): NodeSpec =>
  node({
    ...props,
    with: use(Sprite, { _frame: picture(path), _sizeMode: 'custom', _type: 'sliced' }),
  });

const stat = (icon: string, value: NodeSpec, name: string, more: Record<string, NodeSpec> = {}) =>
  line({ gap: 6, height: 36 }, { icon: sprite(icon, { size: [34, 34] }), [name]: value, ...more });

export const head = (props: Props = {}): NodeSpec =>
  node(
    { size: [96, 96], ...props, with: FighterHead },
    {
      content: node({}),
      level: plate('level', { size: [48, 40], at: [-38, -40] }),
      levLabel: title(22, { at: [-38, -39], width: 42 }),
    },
  );

/** A player of the battle, with the deck. The ribbon above says how it ended for this one. */
export function playerPanel(mapType: MapType, props: Props = {}, ribbon = true): NodeSpec {
  return node(
    { size: [640, 240], ...props, with: use(PVPPanelItem, { mapType }) },
    {
      body: node(
        {},
        {
          bgSprite: board('ui/atlas/result/panel1', { size: [640, 240] }),
          head: head({ at: [-250, 36] }),
          nameLabel: label(28, { align: 'left', width: 300, at: [-186, 52] }),
          stats: line(
            { anchor: [0, 0.5], at: [-186, 10], gap: 18, height: 36 },
            {
              score: stat(
                'ui/atlas/fight/trophy',
                title(26, { with: use(RollNumber, { _duration: 1.4 }) }),
                'resultLabel',
                { gainLabel: title(24) },
              ),
              rate: stat('ui/atlas/main/battle', title(26), 'fightLabel'),
              damage: stat('ui/atlas/main/battle', title(26), 'damageLabel'),
              medals: stat('ui/icons/item/27', title(26), 'bossBoxLabel'),
              gold: stat('ui/icons/item/2', title(26), 'goldLabel'),
            },
          ),
          itemNode: line({ at: [0, -68], scale: 1.2, gap: 12, height: 80 }),
        },
      ),
      crown: node(
        { at: [0, 118], active: ribbon, with: ResultCrown },
        {
          resultBgSprite: board('ui/atlas/result/title1', { size: [400, 108] }),
          resultSprite: sprite('', { size: [144, 140], at: [258, -26] }),
          titleLabel: title(44, { at: [0, 6], width: 250 }),
          outcome: sprite('', { at: [0, 128] }),
        },
      ),
    },
  );
}

/** Below all else: who did how much damage, and the way out, which calls `leave`. */
export const lastButtons = (y: number, leave: string): NodeSpec =>
  line(
    { gap: 28, height: 106, at: [0, y] },
    {
      hurtBtn: button('blue', {
        size: [240, 100],
        text: i18n('UI_HURT_CALC_BTN_LABEL'),
        click: 'openCalcHurt',
      }),
      okBtn: button('green', { size: [260, 106], text: i18n('UI_CONFIRM'), click: leave }),
    },
  );

export const confetti = (): NodeSpec =>
  node({ with: Confetti }, { paper: plate('plain', { size: [20, 12], active: false }) });

/** What makes the player stronger, after a defeat. It grows downwards. */
export const strengthen = (at: readonly [number, number]): NodeSpec =>
  column(
    {
      width: 640,
      anchor: [0.5, 1],
      at,
      padding: 30,
      with: [
        use(Sprite, { _frame: picture('ui/frame/panel'), _sizeMode: 'custom', _type: 'sliced' }),
        StrengThenPanel,
      ],
    },
    {
      decsLabel: label(30, { text: i18n('UI_STRENGTHEN_DESC1'), width: 580 }),
      strengThenContent: column({ gap: 10, width: 580 }),
      addFriendBtn: button('blue', {
        size: [280, 90],
        text: i18n('UI_STRENGTHEN_ADD'),
        icon: 'ui/atlas/main/friend',
        active: false,
      }),
    },
  );
