/*
 * Shows a plant's name, rarity, description and attributes during a battle. `init` fills the view
 * from the plant's table row and, if given, the card in play. `onOpen` then listens on the whole
 * scene, and the first touch event that isn't a still move fades the view out and closes it. The
 * listeners are removed on that touch and again in `onClose`, which covers a view closed in some
 * other way.
 */
import {
  Label,
  type Node,
  register,
  Sprite,
  scene,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { isStill } from '../../../fight/isStill';
import { BaseView } from '../../../ui/BaseView';
import type { UIID, ViewArgs } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantItem } from './PlantItem';
import { signed } from './PlantTipAttrItem';
import { type Attribute, attributesOf, energyGainOf, foughtOf } from './plantAttributes';

/** Buttons keep touches from their surroundings, so listen in the capture phase. */
const ANYWHERE = { capture: true };
const TOUCHES = ['start', 'move', 'end', 'cancel'] as const;

/** The width and height shared by an attribute's name and value. */
const ATTRIBUTE = { width: 156, height: 42 };

const words = (key: string) => gameUtil.getI18nConfigString(key) ?? '';

/** A plant's tip in battle. It lets touches through, and closes as soon as the player acts. */
export class PlantNoteView extends BaseView {
  private readonly cardNode = this.bind('cardNode');
  private readonly plantName = this.bind('plantName', Label);
  private readonly rarity = this.bind('rarity', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly attrs = this.bind('attrs');
  private readonly energy = this.bind('energy');

  override init({ bid, card, merged }: ViewArgs[typeof UIID.UIPlantTip]): void {
    const row = EDataUtil.getPlantEData(bid ?? 0);
    // An id without a table row leaves the texts and cells unfilled.
    if (!row) return;
    const quality = EDataUtil.getQualityEData(row.quality);
    this.plantName.text = words(row.name);
    this.rarity.text = quality ? words(quality.name) : '';
    if (quality) this.rarity.node.color = quality.color;
    this.desc.text = words(row.desc);
    const isEvolved = card?.evo ?? false;
    const item = PlantItem.create(this.cardNode);
    item.bindArgs({ bid: row.bid, evolved: isEvolved }, false);
    item.setType(true);
    // A card in play gets its attributes from its own state and `merged`; without one, the values
    // are those of the unevolved plant.
    const attributes = card ? foughtOf(row, card, merged) : attributesOf(row, false);
    // A card at level 3 can rise if the table has a row for level 4. At the last level there is
    // none, so the energy part and the gains are left out. Without a card, gains are shown.
    const canRise = !card || EDataUtil.getPlantPowerLVEData(card.lev + 1) !== undefined;
    this.energy.active = canRise;
    // The cells are fixed in the prefab, so surplus ones are hidden: with three attributes, a
    // fourth cell is turned off.
    for (const [i, cell] of this.attrs.children.entries()) {
      const attribute = attributes[i];
      cell.active = attribute !== undefined;
      if (attribute) showAttribute(cell, attribute, canRise ? energyGainOf(row, attribute[0]) : 0);
    }
  }

  override onOpen(): void {
    for (const type of TOUCHES) scene.onTouch(type, this.onTouch, this, ANYWHERE);
  }

  override onOpenAniOver(): void {
    stopTweens(this.node);
    this.node.scale = 0.9;
    tween(this.node).to(0.1, { scale: 1 }).start();
  }

  override onClose(): void {
    scene.offTarget(this);
  }

  private onTouch({ type, touch }: TouchEvent): void {
    if (type === 'move' && isStill(touch)) return;
    // Must come before the fade: otherwise the 'end' that follows a 'start' would begin a second
    // one.
    scene.offTarget(this);
    // The opening tween may still be running and would compete with the fade for `scale`.
    stopTweens(this.node);
    const go = () => uiManager.close(this);
    tween(this.node).to(0.08, { scale: 0.94, opacity: 0 }).call(go).start();
  }
}

function showAttribute(cell: Node, attribute: Attribute, more: number): void {
  const [code] = attribute;
  const [name = '', value = ''] = EDataUtil.attr2Str(attribute) ?? [];
  const write = (part: string, text: string) => {
    const label = cell.find(part)?.getComponent(Label);
    if (label) label.text = text;
    // Read after the text is set, so that it belongs to the new text. A missing label takes up no
    // width.
    return label?.node.width ?? 0;
  };
  // The name gets what remains: a value 40 wide and a gain 30 wide leave 156 - 70 = 86. A gain of
  // 0 isn't written and takes no room.
  const taken = write('value', value) + (more ? write('gain', signed([code, more])) : 0);
  write('name', name);
  cell.find('name')?.setSize(ATTRIBUTE.width - taken, ATTRIBUTE.height);
  EDataUtil.setAttrSpriteFrame(cell.find('icon')?.getComponent(Sprite), code);
}

register({ PlantNoteView });
