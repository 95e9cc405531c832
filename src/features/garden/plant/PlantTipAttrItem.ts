import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantModel } from './PlantModel';
import type { Attribute } from './plantAttributes';

const PREFAB = 'ui/prefabs/plant/PlantTipAttr';

/** One attribute of a plant: what it is now, and what would be added. */
export class PlantTipAttrItem extends Component {
  readonly bg = this.bind('bg', Sprite);
  readonly attrIcon = this.bind('attrIcon', Sprite);
  readonly attrName = this.bind('attrName', Label);
  readonly cur = this.bind('cur', Label);
  readonly add = this.bind('add', Label);
  /** A light that runs over what would be more. */
  readonly flashNode = this.bind('flashNode');
  attr: Attribute | null = null;
  addAttr: Attribute | null = null;
  /** On the page of the energy levels. */
  power = false;

  /** The prefab must be loaded; the plant's window sees to it. */
  static create(parent?: Node | null): PlantTipAttrItem {
    return makeCell(PlantTipAttrItem, PREFAB, parent);
  }

  /** The same pairs as before are not drawn again. */
  updateAttr(attr: Attribute, addAttr: Attribute | null = null, power = false): void {
    if (attr === this.attr && addAttr === this.addAttr && power === this.power) return;
    Object.assign(this, { attr, addAttr, power });
    this.updateView();
  }

  private updateView(): void {
    const { attr, addAttr, power } = this;
    if (!attr) return;
    const [name, value] = EDataUtil.attr2Str(attr) ?? [];
    this.attrName.text = name ?? '';
    this.cur.text = String(value ?? '');
    this.add.text = addAttr ? signed(addAttr) : '';
    this.add.node.active = this.flashNode.active = addAttr !== null;
    if (Config.IsXYX) this.flashNode.active = false;
    EDataUtil.setAttrSpriteFrame(this.attrIcon, attr[0]);
    PlantModel.setSpriteFrame(this.bg, addAttr ? (power ? 'lab_bg2' : 'lab_bg3') : 'lab_bg1');
  }
}

/** What an attribute gains, "+3", or loses. */
export function signed(change: Attribute): string {
  const value = EDataUtil.attr2Str(change)?.[1] ?? '';
  return change[1] > 0 ? `+${value}` : String(value);
}

register({ PlantTipAttrItem });
