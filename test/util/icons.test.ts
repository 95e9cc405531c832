/*
 * Checks which picture ends up on a sprite for the various kinds of ids and names. Fake assets
 * deliver each picture after a chosen delay, so the order of arrival can differ from the order of
 * the requests. The clock, the assets, the game data and the sprite are new for each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { Frame, Node, Sprite, Texture } from '../../engine';
import {
  type FakeAssets,
  type ManualTime,
  useFakeAssets,
  useManualTime,
} from '../../engine/testing';
import { RoleModel } from '../../src/features/account/role/RoleModel';
import { EDataUtil } from '../../src/util/EDataUtil';
import { installData } from '../data/installData';

let time: ManualTime;
let assets: FakeAssets;
let sprite: Sprite;

beforeEach(() => {
  time = useManualTime();
  assets = useFakeAssets();
  installData();
  sprite = new Node('icon').addComponent(Sprite);
});

/** Pictures that arrive after this many ms. */
function pictures(delays: Record<string, number>): void {
  for (const [path, delay] of Object.entries(delays)) {
    assets.add('frame', path, Frame.of(new Texture(path, 10, 10)));
    // The delay counts on the manual clock, so nothing arrives until a test steps it.
    assets.delays[path] = delay;
  }
}

test.each([
  ['early', 10, 90],
  ['late', 90, 10],
])('a sprite shows the last picture requested, however %s it arrives', (name, last, first) => {
  // Each row has paths of its own, so the rows share no picture.
  const [one, two] = [`${name}/one`, `${name}/two`];
  pictures({ [one]: first, [two]: last });
  EDataUtil.setSpriteFrame(sprite, one);
  EDataUtil.setSpriteFrame(sprite, two);
  // Both pictures have arrived after 200 ms. In the 'early' row the outdated one comes last, at 90
  // ms, and must not replace the one shown since 10 ms.
  time.step(200);
  expect(sprite.frame?.path).toBe(two);
});

test.each<[string, () => void, string]>([
  ['a currency', () => EDataUtil.setItemSpriteFrame(sprite, 2), 'ui/icons/item/2'],
  ['a plant', () => EDataUtil.setItemSpriteFrame(sprite, 10203), 'fight/model/1002'],
  ['a box', () => EDataUtil.setItemSpriteFrame(sprite, 1002), 'ui/icons/item/chest2'],
  ['a battlefield', () => EDataUtil.setItemSpriteFrame(sprite, { bid: 103 }), 'ui/icons/skin/103'],
  ['a stone', () => EDataUtil.setItemSpriteFrame(sprite, 6002), 'ui/icons/item/stone1'],
  [
    'a row',
    () => EDataUtil.setFossilSpriteFrame(sprite, { icon: 'stone3' }),
    'ui/icons/item/stone3',
  ],
  [
    'a stone by name',
    () => EDataUtil.setFossilSpriteFrame(sprite, 'stone2'),
    'ui/icons/item/stone2',
  ],
  ['a head', () => EDataUtil.setItemSpriteFrame(sprite, 50102), 'fight/model/1006'],
  ['a frame', () => EDataUtil.setHeadAdornSprite(sprite, 50201), 'ui/icons/head/frame1'],
  ['a sex', () => EDataUtil.setHeadAdornSprite(sprite, 'sex0', false), 'ui/icons/head/sex0'],
  ['a face', () => EDataUtil.setChatSpriteFrame(sprite, 0, false), 'ui/icons/face/0'],
  ['a name', () => EDataUtil.setItemSpriteFrame(sprite, 2, false), 'ui/icons/item/2'],
  ['a tier', () => EDataUtil.setLevSpriteFrame(sprite, '5'), 'ui/icons/trophy/10005'],
  ["the player's own tier", () => EDataUtil.setLevSpriteFrame(sprite, 0), 'ui/icons/trophy/10007'],
])('the picture of %s', (_, set, path) => {
  // A tier of 0 stands for the player's own, so the last row expects 10007, while the tier '5'
  // leads to 10005 whatever is set here.
  RoleModel.danLev = 7;
  // Just the expected picture is available, so a wrong path can't put another one on the sprite.
  pictures({ [path]: 0 });
  set();
  time.step(10);
  expect(sprite.frame?.path).toBe(path);
});
