/*
 * Shows one gain in a cell built from a prefab. `create` makes the cell and `init` fills it,
 * choosing between a plant card and a general reward, then starts the effect. Only plants get the
 * turning light and a text below. The effect state is in `GainEffectModel`, shared by all items,
 * so it doesn't tell them apart.
 */
import {
  ClipPlayer,
  Component,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ItemType } from '../../../dataEnum/ItemType';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { PlantItem } from '../../garden/plant/PlantItem';
import type { Gain } from '../push/PushEvent';
import { GainEffectModel, GainEffectType } from './GainEffectModel';
import { GainEvent } from './GainEvent';

const PREFAB = 'ui/prefabs/box/GainItem';
/** The scale of the card or cell within. */
const SCALE = 2.2;
const LEGENDARY = 4;
const FADE_SECONDS = 0.5;
const TURN_SECONDS = 3.5;

/** A gain: a plant on its card with light behind it, anything else as a reward. */
export class GainItem extends Component {
  private readonly itemNode = this.bind('itemNode');
  private readonly plantNode = this.bind('plantNode');
  private readonly bgLight = this.bind('bgLight', Sprite);
  readonly newIcon = this.bind('newIcon');
  private readonly num = this.bind('num', Label);
  private readonly effect = this.bind('effect', ClipPlayer);
  private plant: PlantItem | null = null;
  private reward: RewardItemCP | null = null;

  static create(parent?: Node | null, z = 0): GainItem {
    return makeCell(GainItem, PREFAB, parent, z);
  }

  override onLoad(): void {
    EventMgr.on(GainEvent.CHANGE_EFFECT, this.changeEffect, this);
  }

  override onDestroy(): void {
    GainEffectModel.gainEffect = GainEffectType.none;
  }

  /** Without `tips`, a tap doesn't explain the gain. */
  init(gain: Gain, tips = true): void {
    // The clip may still be on from an earlier gain; `shine` turns it on again only for legendary
    // plants.
    this.itemNode.active = this.effect.node.active = false;
    this.plantNode.active = true;
    const isPlant = EDataUtil.getItemType(gain.bid) === ItemType.Plant;
    this.num.node.active = isPlant;
    this.newIcon.active = isPlant && gain.cur === -1;
    if (isPlant) this.showPlant(gain);
    else this.showReward(gain, tips);
    this.playEffect(gain.bid);
  }

  playEffect(bid: number): void {
    GainEffectModel.gainEffect = GainEffectType.OpenEffect;
    if (EDataUtil.getItemType(bid) === ItemType.Plant) this.shine(bid);
    this.changeEffect();
  }

  changeEffect(): void {
    GainEffectModel.gainEffect = GainEffectType.Sustained;
  }

  private showPlant({ bid, num, cur }: Gain): void {
    // The card is created at the first plant and reused when `init` is called again.
    this.plant ??= PlantItem.create(this.plantNode);
    this.plant.node.scale = SCALE;
    this.plant.bindArgs({ bid }, false);
    const name = gameUtil.getI18nConfigString(EDataUtil.getPlantEData(bid)?.name ?? '') ?? '';
    // A plant never owned has a `cur` of -1, so reaching a `num` of 0 already counts as 1. From 4
    // to 10 it counts 6.
    this.num.text = `${name} ${gameUtil.counted(num - cur)}`;
  }

  private showReward({ bid, num, cur }: Gain, tips: boolean): void {
    this.reward ??= RewardItemCP.create(this.plantNode);
    this.reward.node.scale = SCALE;
    this.reward.initArg({ bid, num: num - cur }, tips);
  }

  private shine(bid: number): void {
    // A plant without data is treated as the lowest fallback, 1, and so gets no legendary clip.
    const quality = EDataUtil.getPlantEData(bid)?.quality ?? 1;
    const { node } = this.bgLight;
    node.opacity = 0;
    EDataUtil.setPlantBgLightSpriteFrame(this.bgLight, String(quality));
    if (quality === LEGENDARY) {
      this.effect.node.active = true;
      this.effect.play();
    }
    // The turning never ends by itself, so a repeated call would otherwise add a second turn to
    // the first.
    stopTweens(node);
    // Each repeat is a full circle relative to the current angle, so the light turns on without a
    // visible jump.
    const turn = tween(node).by(TURN_SECONDS, { angle: -360 });
    tween(node).to(FADE_SECONDS, { opacity: 255 }).repeat(turn).start();
  }
}

register({ GainItem });
