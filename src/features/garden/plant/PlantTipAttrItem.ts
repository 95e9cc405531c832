import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantModel } from './PlantModel';
import type { Attribute } from './plantAttributes';

const PREFAB = 'ui/prefabs/plant/PlantTipAttr';

/** One attribute of a plant: its value, and what would be added. */
export class PlantTipAttrItem extends Component {
  readonly bg = this.bind('bg', Sprite);
  readonly attrIcon = this.bind('attrIcon', Sprite);
  readonly attrName = this.bind('attrName', Label);
  readonly cur = this.bind('cur', Label);
  readonly add = this.bind('add', Label);
  /** A light that runs over the added value. */
  readonly flashNode = this.bind('flashNode');
  attr: Attribute | null = null;
  addAttr: Attribute | null = null;
  /** Whether the row is on the page of energy levels. */
  power = false;

  /** The prefab must be loaded; the plant's window does that. */
  static create(parent?: Node | null): PlantTipAttrItem {
    return makeCell(PlantTipAttrItem, PREFAB, parent);
  }

  /** Does nothing if given the same pairs as before. */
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
    this.cur.text = value ?? '';
    this.add.text = addAttr ? signed(addAttr) : '';
    this.add.node.active = this.flashNode.active = addAttr !== null;
    if (Config.IsXYX) this.flashNode.active = false;
    EDataUtil.setAttrSpriteFrame(this.attrIcon, attr[0]);
    PlantModel.setSpriteFrame(this.bg, addAttr ? (power ? 'lab_bg2' : 'lab_bg3') : 'lab_bg1');
  }
}

/** The change of an attribute with its sign, such as "+3". */
export function signed(change: Attribute): string {
  const value = EDataUtil.attr2Str(change)?.[1] ?? '';
  return change[1] > 0 ? `+${value}` : value;
}

register({ PlantTipAttrItem });
