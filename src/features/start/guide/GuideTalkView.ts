/*
 * Plays a list of spoken lines one after another, then closes the view and asks the tutorial to go
 * on. Each line passes through an optional delay, the choice of speaker and the printing of its
 * text, which at its end moves on to the next line. Timers drive this chain, and a tap cancels the
 * pending one and takes its step at once. A shared flag tells the tap whether a delay or the
 * printing was interrupted.
 */
import {
  Alignment,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { BaseView } from '../../../ui/BaseView';
import { UIUtil } from '../../../util/UIUtil';
import { GUIDE_EVENTS } from './GuideEvent';
import { type Collection, getText, valuesOf, type Words } from './guideData';
import { showModel } from './showModel';

interface TalkLine {
  readonly dir?: 'left' | 'right';
  readonly name?: Words;
  readonly id?: number | string;
  readonly text?: Words;
  /** Ms before the line; after the last one, also until the view closes. */
  readonly delay?: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideTalk]: Collection<TalkLine>;
  }
}

const LETTER = 0.05;
const LAST_MS = 500;
/** The box's height beyond that of its text. */
const MARGIN = 110;

/** A character says something, letter by letter. Taps speed it up. */
export class GuideTalkView extends BaseView {
  private readonly speakers = {
    left: { name: this.bind('leftLabel', Label), face: this.bind('leftSprite', Sprite) },
    right: { name: this.bind('rightLabel', Label), face: this.bind('rightSprite', Sprite) },
  };
  private readonly talkLabel = this.bind('talkLabel', Label);
  private readonly marker = this.bind('tipNode');
  private lines: readonly TalkLine[] = [];
  private index = 0;
  private text = '';
  private printed = 0;
  /**
   * True from the moment a line's delay is scheduled until begin() shows that line.
   */
  private isWaiting = false;

  override getAnimaionNode(): Node {
    return this.marker.parent ?? this.node;
  }

  override onOpen(_previous: number, lines: Collection<TalkLine>): void {
    this.lines = valuesOf(lines);
    this.node.onTouch('end', this.onTouchHandler, this);
    this.doTalk();
  }

  override onClose(): void {
    stopTweens(this.marker);
    this.unscheduleAll();
    this.node.offTarget(this);
  }

  private doTalk(): void {
    const { lines, index } = this;
    const line = lines[index];
    if (line) {
      this.isWaiting = (line.delay ?? 0) > 0;
      if (this.isWaiting) this.scheduleOnce(this.begin, (line.delay ?? 0) / 1000);
      else this.begin();
      return;
    }
    // A last delay of 1200 gives 1.2 s, a missing or zero one 0.5 s; an empty list ends at once.
    const wait = lines.length > 0 ? lines.at(-1)?.delay || LAST_MS : 0;
    // From now on taps have no effect, here or elsewhere.
    this.node.onTouch('start', this.ignore, this);
    // Another tap would cancel the scheduled doEnd and start the wait again.
    this.node.offTouch('end', this.onTouchHandler, this);
    if (wait > 0) this.scheduleOnce(this.doEnd, wait / 1000);
    else this.doEnd();
  }

  private readonly begin = (): void => {
    const { dir, name, id, text } = this.lines[this.index] ?? {};
    // Anything but 'left', even a missing direction, means the right side.
    const side = dir === 'left' ? 'left' : 'right';
    for (const [key, speaker] of Object.entries(this.speakers)) {
      for (const { node } of [speaker.face, speaker.name]) {
        if (node.parent) node.parent.opacity = key === side ? 255 : 0;
      }
    }
    this.speakers[side].name.text = getText(name);
    showModel(this.speakers[side].face, id);
    this.isWaiting = false;
    this.text = getText(text);
    this.printed = 0;
    this.fitBox();
    this.schedule(this.printTxt, LETTER);
  };

  /** Sizes the box for the whole text before the first letter appears. */
  private fitBox(): void {
    const { talkLabel, marker } = this;
    talkLabel.text = this.text;
    UIUtil.updateLabel(talkLabel);
    const box = talkLabel.node.parent;
    if (box) box.height = talkLabel.node.height + MARGIN;
    for (const place of box?.getComponentsInChildren(Alignment) ?? []) place.alignNow();
    talkLabel.text = '';
    // Each line starts the bobbing anew, so the previous tween has to go first.
    stopTweens(marker);
    // The offsets add up to zero (-1 + 4 - 3), so the marker doesn't drift over the repeats.
    const bob = tween(marker).by(0.5, { y: -1 }).by(0.1, { y: 4 }).by(0.5, { y: -3 });
    tween(marker).repeat(bob).start();
  }

  private readonly printTxt = (): void => {
    // An empty text ends on the first tick, since 1 is already beyond its length of 0.
    this.talkLabel.text = this.text.slice(0, ++this.printed);
    if (this.printed < this.text.length) return;
    // Has to come before the next line, which may schedule this same function again at once.
    this.unschedule(this.printTxt);
    this.doNextTalk();
  };

  private doNextTalk(): void {
    if (this.isWaiting) this.begin();
    else {
      this.index++;
      this.doTalk();
    }
  }

  private onTouchHandler(): void {
    this.unscheduleAll();
    // During a delay the previous line is already complete, and begin() is about to replace it.
    if (!this.isWaiting) this.talkLabel.text = this.text;
    this.doNextTalk();
  }

  private ignore(): void {}

  private readonly doEnd = (): void => {
    this.close();
    EventMgr.emit(GUIDE_EVENTS.DO_NEXT);
  };
}

register({ GuideTalkView });
