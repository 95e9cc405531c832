import {
  ClipEvent,
  ClipPlayer,
  Label,
  type Node,
  register,
  Sprite,
  tween,
} from '../../../../engine';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { ItemType } from '../../../dataEnum/ItemType';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { AdOffer } from '../ad/AdOffer';
import type { Gain } from '../push/PushEvent';
import { GainItem } from './GainItem';

interface BoxGainArgs {
  /** The box. */
  readonly bid: number;
  readonly rewards: readonly Gain[];
}

const DROP_SECONDS = 0.6;
const FADE_SECONDS = 0.5;
const ITEM_SCALE = 0.6;
/** A few plants stand in threes, with room for their names, more of them in fours. */
const FEW = 6;
const ROW = { width: 690, height: 236 };
/** Two lines below the card. */
const NAME = { y: -190, height: 92 };
/** What comes without plants stands so large, with its name so far below. */
const ALONE = { scale: 2.4, half: 130 };
/** Of the light behind a plant, which must not cover its neighbours. */
const LIGHT_SCALE = 0.62;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIBoxGain]: BoxGainArgs;
  }
}

/** A box falls in, opens at a tap and shows what it held. */
export class BoxGainView extends BaseView {
  private readonly boxRoot = this.bind('boxRoot');
  private readonly box = this.bind('box', Sprite);
  private readonly lid = this.bind('lid', Sprite);
  private readonly hint = this.bind('hint');
  private readonly light = this.bind('light', ClipPlayer);
  private readonly content = this.bind('content');
  private readonly gainDesc = this.bind('gainDesc');
  private readonly gains = this.bind('gains');
  private readonly assetGains = this.bind('assetGains');
  private readonly assetNode = this.bind('assetNode');
  private readonly names = this.bind('names', Label);
  private readonly btns = this.bind('btns');
  private readonly more = this.bind('adNode', AdOffer);
  private arg: BoxGainArgs = { bid: 0, rewards: [] };

  override init(arg: BoxGainArgs): void {
    this.arg = arg;
  }

  override start(): void {
    this.content.opacity = 0;
    this.btns.active = this.more.node.active = this.hint.active = false;
    this.drop();
  }

  /** The box comes from above. Taps count once it has landed. */
  private drop(): void {
    const { boxRoot } = this;
    const { x, y } = boxRoot;
    EDataUtil.setItemSpriteFrame(this.box, EDataUtil.getItemEData(this.arg.bid)?.icon, false);
    boxRoot.position = UIUtil.getRelativeTop(null, boxRoot, { x: 0.5, y: 0 });
    tween(boxRoot)
      .to(DROP_SECONDS, { x, y }, 'sineIn')
      .to(0.08, { scaleX: 1.12, scaleY: 0.86 })
      .to(0.12, { scale: 1 }, 'sineOut')
      .call(() => {
        this.hint.active = true;
        this.node.onTouch('end', this.open, this);
      })
      .start();
  }

  private open(): void {
    this.node.offTouch('end', this.open, this);
    this.hint.active = false;
    tween(this.boxRoot)
      .to(0.14, { scaleX: 1.16, scaleY: 0.82 }, 'sineOut')
      .call(() => this.burst())
      .to(0.1, { scaleX: 0.92, scaleY: 1.12 }, 'sineOut')
      .to(0.14, { scale: 1 })
      .start();
  }

  /** The lid flies off, and light comes out. */
  private burst(): void {
    const { icon, icon2 } = EDataUtil.getItemEData(this.arg.bid) ?? {};
    EDataUtil.setItemSpriteFrame(this.box, icon2, false);
    EDataUtil.setItemSpriteFrame(this.lid, icon && `${icon}Lid`, false);
    const { node } = this.lid;
    node.active = true;
    tween(node)
      .to(0.45, { x: 150, y: 400, angle: 130 }, 'sineOut')
      .to(0.4, { x: 260, y: 120, angle: 260, opacity: 0 }, 'sineIn')
      .start();
    this.light.node.once(ClipEvent.FINISHED, () => {
      this.light.play('1002');
      playSoundEffects('OpenBox');
      this.showGains();
    });
    this.light.play('1001');
  }

  private showGains(): void {
    const isPlant = ({ bid }: Gain) => EDataUtil.getItemType(bid) === ItemType.Plant;
    const { rewards } = this.arg;
    const others = rewards.filter((gain) => !isPlant(gain));
    const rows = this.showPlants(rewards.filter(isPlant));
    this.showOthers(others);
    if (rows === 0) this.praise(others);
    const half = rows === 0 ? ALONE.half : (rows * ROW.height) / 2;
    this.gainDesc.y = this.gains.y + half + 70;
    this.assetGains.y = rows === 0 ? this.gains.y : this.gains.y - half - 50;
    this.btns.y = this.gains.y - half - 180;
    tween(this.content).to(FADE_SECONDS, { opacity: 255 }).start();
    tween(this.boxRoot)
      .to(FADE_SECONDS, { opacity: 0 })
      .call(() => this.showButtons())
      .start();
  }

  /** In rows of nearly equal length. Returns how many there are. */
  private showPlants(plants: readonly Gain[]): number {
    const most = plants.length > FEW ? 4 : 3;
    const rows = Math.ceil(plants.length / most);
    const columns = Math.ceil(plants.length / rows);
    const width = ROW.width / most;
    for (const [i, gain] of plants.entries()) {
      const row = Math.floor(i / columns);
      const inRow = Math.min(columns, plants.length - row * columns);
      const x = ((i % columns) - (inRow - 1) / 2) * width;
      const y = ((rows - 1) / 2 - row) * ROW.height + 20;
      this.showPlant(gain, width).setPosition(x, y);
    }
    return rows;
  }

  private showPlant(gain: Gain, width: number): Node {
    const item = GainItem.create(this.gains);
    const { node } = item;
    node.scale = ITEM_SCALE;
    item.init(gain);
    const light = node.child('bgLight');
    if (light) light.scale = LIGHT_SCALE;
    const name = node.child('num')?.getComponent(Label);
    if (name) {
      Object.assign(name, { sizing: 'box', shrink: true, vertical: 'top' });
      name.node.setSize((width - 12) / ITEM_SCALE, NAME.height);
      name.node.y = NAME.y;
    }
    return node;
  }

  private showOthers(gains: readonly Gain[]): void {
    for (const { bid, num, cur } of gains) {
      const cell = copyCell(this.assetNode);
      EDataUtil.setItemSpriteFrame(cell.getComponentInChildren(Sprite), bid);
      UIUtil.setText(cell, num - cur);
    }
    this.assetNode.active = false;
    UIUtil.doLayouts(this.assetGains);
  }

  /** Without plants, such as an evolution stone, the rest is what the box was opened for. */
  private praise(gains: readonly Gain[]): void {
    this.assetGains.scale = ALONE.scale;
    this.names.text = gains.map(({ bid }) => EDataUtil.getItemName(bid) ?? '').join(', ');
    this.names.node.y = this.gains.y - ALONE.half;
  }

  private showButtons(): void {
    this.more.show(() => this.onOK());
    this.btns.active = true;
  }

  onOK(): void {
    this.more.end();
    this.close();
  }
}

register({ BoxGainView });
