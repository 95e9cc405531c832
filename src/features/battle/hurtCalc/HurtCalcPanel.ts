/*
 * Fills one side of the damage window. `setArgs` reads the side's cards from the battle data, has
 * `damageShares` turn their damage into shares, and gives each row its card and share by position.
 * In a team battle the partner's damage counts towards the total as well, so the two panels
 * together make up 100%.
 */
import { Component, type Frame, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr, MapType } from '../../../fight';
import { gameUtil } from '../../../util/gameUtil';
import { PoolType } from '../../../util/PoolType';
import { countsDamage } from '../result/countsDamage';
import { FighterHead } from '../result/FighterHead';
import { damageShares } from './damageShares';
import { HurtCalcItem } from './HurtCalcItem';

const { MAP_SELF } = MapType;

/** The cards still standing on a side, with the damage they have dealt. */
function cardsOf(side: MapType): { bid: number; damage: string }[] {
  const cards = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_LEV) ?? [];
  return cards.flatMap((card) => {
    // Empty places and cards without data are dropped. `cards` and the damage list both come from
    // here, so the same index means the same card in each.
    const bid = card?.getData()?.getBid();
    return card && bid !== undefined ? [{ bid, damage: card.getAttkHurtVal() }] : [];
  });
}

const damages = (side: MapType) => cardsOf(side).map(({ damage }) => damage);

/** One side of the battle that has just ended: its player and the damage of each card. */
export class HurtCalcPanel extends Component {
  static override readonly stored: readonly string[] = ['mapType'];

  mapType: MapType = MAP_SELF;
  private readonly flagSprite = this.bind('flagSprite', Sprite);
  private readonly head = this.bind('head', FighterHead);
  private readonly list = this.bind('list');
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly hurtLabel = this.bind('hurtLabel', Label);
  private readonly items: HurtCalcItem[] = [];

  /** `second`: this panel is filled last. */
  setArgs(flag: Frame | null, second = false): void {
    const isTeam = assetsMgr.checkIsTeam();
    this.flagSprite.node.active = !isTeam && !countsDamage();
    this.flagSprite.frame = flag;
    this.hurtLabel.node.active = isTeam;
    const character = assetsMgr.getCharacterData(this.mapType);
    // Without a character the name, head and rows stay untouched; the flag and the visibility of
    // the team's percentage are already set.
    if (!character) return;
    this.nameLabel.text = character.name || 'Plant';
    this.head.show(this.mapType);
    const cards = cardsOf(this.mapType);
    // Own cards of 300 and 100 beside a partner's 400 get 3750 and 1250, and the side 5000.
    // Outside a team the list is empty, and the same cards get 7500 and 2500.
    const partner = isTeam ? damages(assetsMgr.getTargetMapType(this.mapType)) : [];
    // `second` matters for rounding: with 1 damage against the partner's 2, the other panel shows
    // 66.66% and this one 33.34% instead of 33.33%.
    const shares = damageShares(damages(this.mapType), partner, second);
    const caption = gameUtil.getI18nString(langEnum.UI_HURT_CALC_PER);
    this.hurtLabel.text = `${caption}${(shares.side / 100).toFixed(2)}%`;
    for (const [i, { bid }] of cards.entries()) {
      // Rows are kept by index, so filling the panel again reuses them.
      this.items[i] ??= HurtCalcItem.create(this.list);
      this.items[i]?.bindShare({ bid, share: shares.cards[i] ?? 0 });
    }
  }
}

register({ HurtCalcPanel });
