import { Node, Sprite, stopTweens, tween } from '../../../../engine';
import { breathe, spin } from '../../../ui/endless';
import { EDataUtil } from '../../../util/EDataUtil';
import type { RedPoint } from '../components/RedPoint';

/** Relative to the picture's size. */
const LIGHT = 2.2;
const RAYS_TURN = 12;
const GOLD = '#ffc93a';
const LARGE = 1.18;
const LEAN = 6;

/** Adds rays behind a picture. */
function lightBehind(picture: Node): Node {
  const light = new Node('light');
  const side = LIGHT * Math.max(picture.width, picture.height);
  const sprite = light.addComponent(Sprite);
  sprite.sizeMode = 'custom';
  light.setSize(side, side);
  light.color = GOLD;
  light.position = picture.position;
  picture.parent?.addChild(light);
  light.siblingIndex = picture.siblingIndex;
  EDataUtil.setSpriteFrame(sprite, 'ui/frame/rays');
  return light;
}

/** How a picture with a count calls: it moves in front of a turning light, and its count is red. */
export function beckon(
  picture: Node,
  badge: () => RedPoint | null = () => null,
): (on: boolean) => void {
  let light: Node | null = null;
  return (on) => {
    stopTweens(picture);
    const sign = badge();
    if (sign) sign.isLoud = on;
    if (on) {
      light ??= lightBehind(picture);
      spin(light, RAYS_TURN);
      breathe(picture, LARGE);
    } else {
      if (light) stopTweens(light);
      tween(picture).to(0.1, { scale: 1, angle: 0 }).start();
    }
    if (light) light.active = on;
    if (on) picture.angle = LEAN;
  };
}
