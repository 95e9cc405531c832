import { Component, Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { AssetMgr } from '../../../fight/AssetMgr';
import { MapType } from '../../../fight/enums';
import { GameEvent } from '../../../util/GameEvent';
import { GUIDE_EVENTS } from './GuideEvent';
import { getText, type Words } from './guideData';

export interface BubbleArgs {
  /** The position on the player's path, in percent of its length. */
  readonly pos: number;
  readonly text?: Words;
  /** Ms until it shrinks again. */
  readonly time?: number;
  readonly playTime?: number;
}

const HOLD = 1.2;
const REST = 3;

/** A hint next to the monsters' path, shown a few times after a plant was called. */
export class GuideTmpNode extends Component {
  private readonly talkLable = this.bind('talkLable', Label);
  private readonly bubble = this.talkLable.node.parent as Node;
  private seconds = 5;
  /** How many more times it is shown. */
  private left = 4;
  private hasBegun = false;

  /** Adds the hint to the map. */
  setArgs({ pos, text, time = 5000, playTime = 4 }: BubbleArgs): void {
    const layer = assetsMgr.getMapNode()?.topNode;
    if (!layer) return;
    layer.addChild(this.node);
    const at = { x: 0, y: 0 };
    assetsMgr.getMap(MapType.MAP_SELF)?.getPerPosition((pos / 100) * AssetMgr.LINE_PER, at);
    this.node.setPosition(at.x, at.y);
    this.talkLable.text = getText(text);
    this.bubble.scale = 0;
    this.seconds = time / 1000;
    this.left = playTime;
    EventMgr.once(GameEvent.BATTLE_ITEM_CHAGNE, this.begin, this);
    EventMgr.on(GUIDE_EVENTS.BATTLE_PAUSE, this.show, this);
  }

  private begin(): void {
    this.hasBegun = true;
    this.show();
  }

  private readonly show = (): void => {
    const { bubble, seconds } = this;
    this.unschedule(this.show);
    stopTweens(bubble);
    bubble.scale = 0;
    if (assetsMgr.isPause || !this.hasBegun || this.left <= 0) return;
    const ended = () => {
      this.left--;
      this.scheduleOnce(this.show, REST);
    };
    const shown = tween(bubble).to(seconds, { scale: 1 }).wait(HOLD).to(seconds, { scale: 0 });
    shown.call(ended).start();
  };
}

register({ GuideTmpNode });
