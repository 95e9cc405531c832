/*
 * Keeps a gift's picture and texts invisible until SHOW_GAIN arrives or a fallback timer runs out,
 * then shows them until a tap or another timer closes the view. It moves the tutorial on twice by
 * emitting DO_NEXT, once on opening, while still hidden, and once on closing.
 */
import { Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { GUIDE_EVENTS } from './GuideEvent';
import { getText, type Words } from './guideData';
import { showModel } from './showModel';

interface GainArgs {
  readonly id: number;
  readonly name?: Words;
  readonly text?: Words;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideGain]: GainArgs;
  }
}

/** The longest wait for the preceding effect, which may fail to load. */
const LONGEST = 5;
const OPEN_SECONDS = 5;

/** A gift from the tutorial. It stays hidden until the effect with the same picture has ended. */
export class GuideGainView extends BaseView {
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly tipLabel = this.bind('tipLabel', Label);
  private readonly closTipLabel = this.bind('closTipLabel', Label);
  private readonly iconSprite = this.bind('iconSprite', Sprite);

  override start(): void {
    this.titleLabel.text = gameUtil.getI18nString(langEnum.UI_GUIDE_GAIN_TITLE);
    this.closTipLabel.text = gameUtil.getI18nString(langEnum.UI_GUIDE_CLOSE_GAIN_TIP);
  }

  override onOpen(_previous: number, { id, name, text }: GainArgs): void {
    showModel(this.iconSprite, id);
    this.nameLabel.text = getText(name);
    this.tipLabel.text = getText(text);
    this.node.opacity = 0;
    // Must be registered before DO_NEXT goes out below, as the step that this starts may lead to
    // SHOW_GAIN.
    EventMgr.once(GUIDE_EVENTS.SHOW_GAIN, this.show, this);
    this.scheduleOnce(this.show, LONGEST);
    EventMgr.emit(GUIDE_EVENTS.DO_NEXT);
  }

  override onClose(): void {
    EventMgr.offTarget(this);
    this.unscheduleAll();
    EventMgr.emit(GUIDE_EVENTS.DO_NEXT);
  }

  /**
   * Unscheduling stops a pending fallback from running this again after the event. Touches count
   * only from here on, so a tap can't close the gift unseen. Revealed after 4 s, it closes by
   * itself at 9 s.
   */
  private readonly show = (): void => {
    this.unschedule(this.show);
    this.node.opacity = 255;
    this.node.onTouch('end', this.closeSelf, this);
    this.scheduleOnce(this.closeSelf, OPEN_SECONDS);
  };

  private readonly closeSelf = (): void => this.close();
}

register({ GuideGainView });
