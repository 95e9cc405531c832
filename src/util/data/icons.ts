import { isValid, log, type Sprite } from '../../../engine';
import { resLoader } from '../../core/resLoader';
import { HeadAdornType } from '../../dataEnum/HeadAdornType';
import { ItemType } from '../../dataEnum/ItemType';
import { UIUtil } from '../UIUtil';
import { accessors } from './accessors';
import { type ItemArgument, items } from './items';
import type { Id } from './reader';

type Target = Sprite | null | undefined;
type Name = Id | undefined;

/** The picture each sprite is waiting for: only the latest request counts. */
const wanted = new WeakMap<Sprite, string>();

/** `done` is called in any case. */
function setSpriteFrame(sprite: Target, path: string, done?: () => void): void {
  if (!sprite || !path) return;
  wanted.set(sprite, path);
  resLoader.loadRes(path, 'frame', (error, frame) => {
    if (error) log.error(`setSpriteFrame loadRes ${path} err:`, error);
    if (frame && isValid(sprite) && wanted.get(sprite) === path) {
      wanted.delete(sprite);
      sprite.frame = frame;
    }
    done?.();
  });
}

/** Shows a picture from a folder, by name. */
const named = (folder: string) => (sprite: Target, name: Name) => {
  if (name !== undefined && name !== '') setSpriteFrame(sprite, folder + name);
};

/** Shows the picture named in a row; if `lookup` is false, the value itself is the picture's name. */
function looked(folder: string, nameOf: (id: Id) => Name, byDefault = true) {
  const show = named(folder);
  return (sprite: Target, value: Name, lookup = byDefault) => {
    if (!lookup) show(sprite, value);
    else if (value) show(sprite, nameOf(value));
  };
}

const showModel = named('fight/model/');
const showHead = named('ui/icons/head/');
const showFace = named('ui/icons/face/');
const showItem = named('ui/icons/item/');
const showSkin = named('ui/icons/skin/');
const showChannel = named('ui/atlas/chat/');
const attribute = (id: Id) =>
  accessors.getAttachAttrEData(id)?.icon || accessors.getAttrEData(id)?.icon;
const itemIcon = (id: Id) => accessors.getItemEData(id)?.icon;

/** Set by the player's model. */
export const player = { tier: (): number => 0 };

/** Sets the pictures of sprites by ids from the data tables. They appear once loaded. */
export const icons = {
  setSpriteFrame,

  setSpriteFrameByAtlas(sprite: Target, path: string, name: string): void {
    if (!sprite || !path) return;
    resLoader.loadRes(path, 'atlas', (error, atlas) => {
      if (error) log.error(`setSpriteFrame loadRes ${path} err:`, error);
      if (atlas && isValid(sprite)) sprite.frame = atlas.frame(name);
    });
  },

  /** Works for any kind of item. */
  setItemSpriteFrame(sprite: Target, item: ItemArgument | undefined, lookup = true): void {
    const id = typeof item === 'object' ? item.bid || item.code : item;
    if (!id) return;
    const kind = lookup ? items.getItemType(id) : undefined;
    const show = kind === undefined ? undefined : byKind[kind];
    if (show) show(sprite, id);
    else showItem(sprite, lookup ? itemIcon(id) : id);
  },
  setAssetSpriteFrame(sprite: Target, asset: Id | { icon: Id } | undefined): void {
    showItem(sprite, typeof asset === 'object' ? asset.icon : asset);
  },
  setAttrSpriteFrame: looked('ui/icons/attr/', attribute),
  setPlantSpriteFrame: looked('fight/model/', (id) => accessors.getPlantEData(id)?.res_bid),
  setPlantTypeSpriteFrame: looked('fight/model/', (id) => accessors.getPlantTypeEData(id)?.icon),
  /** Unlike elsewhere, the value is a picture's name unless `asName` is false. */
  setPlantSkinSpriteFrame(sprite: Target, value: Name, asName = true): void {
    if (value) showSkin(sprite, asName ? value : accessors.getPlantSkinEData(value)?.res_bid);
  },
  setMinSkinSpriteFrame: looked('ui/icons/skin/', itemIcon),
  setTalentIcon: looked('ui/icons/talentIcon/', (id) => accessors.getSkillTalentEData(id)?.icon),
  /** Heads show plants; frames and bubbles are in a different folder with its own names. */
  setHeadAdornSprite(sprite: Target, value: Name, lookup = true): void {
    const row = value ? accessors.getAdornEData(value) : undefined;
    if (lookup && value && !row) log.debug('装饰表没有该数据', value);
    const show = row?.type === HeadAdornType.head ? showModel : showHead;
    show(sprite, lookup ? row?.icon : value);
  },
  setGemSprite: looked('ui/atlas/gem/', (id) => {
    const gem = accessors.getGemEData(id);
    return gem && `gem${gem.pos}`;
  }),
  setIntegralSprite: looked('ui/icons/inteIcon/', (id) => accessors.getLevelEData(id)?.icon1),
  setIntegralStarSprite: named('ui/icons/inteStar/'),
  setIntegralNameSprite: looked('ui/icons/inteStar/', (id) => accessors.getLevelEData(id)?.icon),
  setTaskSpriteFrame: looked('ui/icons/task/', (id) => accessors.getNewTaskEdata(id)?.icon),
  setDebrisSpriteFrame: looked('ui/icons/debris/', itemIcon, false),
  /** Takes a stone's id, its row or the picture's name. */
  setFossilSpriteFrame(sprite: Target, stone: Name | { icon?: string }): void {
    const row = typeof stone === 'object' ? stone : accessors.getItemEData(stone ?? 0);
    showItem(sprite, row ? row.icon : (stone as Name));
  },
  /** The picture of a channel; if `lookup` is false, the face for players of that sex. */
  setChatSpriteFrame(sprite: Target, value: Name, lookup = true): void {
    if (!lookup) showFace(sprite, value);
    else if (value) showChannel(sprite, accessors.getChatEData(value)?.icon);
  },
  setEmojiSpriteFrame(sprite: Target, name: string): void {
    icons.setSpriteFrameByAtlas(sprite, 'ui/icons/emoji/emoji', name);
  },
  /** The trophy of a tier, by default the player's own. */
  setLevSpriteFrame(sprite: Target, tier?: Id): void {
    const level = Number(tier) > 0 ? Number(tier) : player.tier();
    setSpriteFrame(sprite, `ui/icons/trophy/${10000 + level}`);
  },

  setShopSpriteFrame: named('ui/atlas/shop/'),
  setTipsSpriteFrame: named('ui/icons/tips/'),
  setJumpSpriteFrame: named('ui/icons/jump/'),
  setCommonSpriteFrame: named('ui/icons/common/'),
  setPlantBgLightSpriteFrame: named('ui/icons/common/boxBG'),
  setChargeFstSpriteFrame: named('ui/atlas/gift/'),
  setActivitySprite: named('ui/atlas/activity/'),
  setActivityTipsSprite: named('ui/icons/activityTip/'),
  setLoginWelfareSprite: named('ui/atlas/loginwelfare/'),
  setMainItemSpriteFrame: named(UIUtil.getIconsImagePath('main', '')),
  setPushOpenSp: named('ui/atlas/pushOpen/'),
  setUnionIconSprite: named('ui/icons/union/'),
  setUnionBuildSprite: named('ui/atlas/unionBuild/'),
  setFossilBoxSpriteFrame: named('ui/atlas/fossilBox/'),
  setFightBoxSprite: named('ui/atlas/fightBox/'),
  setStrengThenSprite: named('ui/icons/strengthen/'),
  setRiskResultJumpSp: named('ui/icons/riskJump/'),
};

const byKind: Partial<Record<ItemType, (sprite: Target, id: Id) => void>> = {
  [ItemType.Asset]: icons.setAssetSpriteFrame,
  [ItemType.Plant]: icons.setPlantSpriteFrame,
  [ItemType.Skin]: icons.setPlantSkinSpriteFrame,
  [ItemType.Talent]: icons.setTalentIcon,
  [ItemType.HeadAdorn]: icons.setHeadAdornSprite,
  [ItemType.Fossil]: icons.setFossilSpriteFrame,
  [ItemType.Gem]: icons.setGemSprite,
  [ItemType.debris]: (sprite, id) => icons.setDebrisSpriteFrame(sprite, id, true),
};
