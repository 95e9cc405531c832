/*
 * Opens a panel of actions next to a member's node and turns the chosen one into a request about
 * that member. `init` remembers the member's id and enables the entries that the player's own post
 * permits, while `onOpen` places the panel. `deputy` and `plain` send at once through `appoint`;
 * `chairman` and `kick` go through `ask`, which sends only after the player has confirmed.
 */
import { Alignment, Button, isValid, type Node, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { UnionController } from './UnionController';
import {
  UNION_PERMISSION_ASSIGN_VICE_CHAIRMAN,
  UNION_PERMISSION_KICK,
  UnionPost,
} from './UnionEnum';
import { UnionModel } from './UnionModel';

interface OptionArgs {
  /** The node next to which it opens. */
  readonly node: Node;
  readonly id: string;
  readonly post: number;
}

/**
 * Ties the view's id to the type of its arguments in the shared `ViewArgs` map.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIUnionOption]: OptionArgs;
  }
}

const CORNER = { x: 1, y: 1 };

/** The actions for a union member. */
export class UnionOptionView extends BaseView {
  private readonly win = this.bind('win');
  private member = '';

  override init({ id, post }: OptionArgs): void {
    this.member = id;
    const isChairman = UnionModel.union?.pos === UnionPost.Chairman;
    const mayRaise = UnionModel.may(UNION_PERMISSION_ASSIGN_VICE_CHAIRMAN);
    // Posts are compared by number: one below vice chairman can be raised to it, and one above
    // plain member can be lowered.
    this.allow('deputy', mayRaise && post < UnionPost.Vice_Chairman);
    this.allow('plain', isChairman && post > UnionPost.Member);
    this.allow('chairman', isChairman);
    this.allow('kick', UnionModel.may(UNION_PERMISSION_KICK));
  }

  /** Must run before the panel begins to grow. */
  override onOpen(_previous: number, { node }: OptionArgs): void {
    this.getComponent(Alignment)?.alignNow();
    // If the node is gone by now, the panel stays where the alignment has put it.
    if (!isValid(node)) return;
    UIUtil.setPosRelativeBase(this.win, CORNER, node, CORNER);
    // Must follow the placing, which may have moved the panel past the edge.
    UIUtil.keepInCanvas(this.win);
  }

  override getAnimaionNode(): Node {
    return this.win;
  }

  deputy(): void {
    this.appoint(UnionPost.Vice_Chairman);
  }

  plain(): void {
    this.appoint(UnionPost.Member);
  }

  chairman(): void {
    // Takes a copy of the id, because the callback runs after this view has closed and a later
    // `init` may have changed the field.
    const { member: id } = this;
    this.ask(langEnum.UI_UNION_CHAIRMAN_TIP, () =>
      UnionController.send15705(id, UnionPost.Chairman),
    );
  }

  kick(): void {
    const { member: id } = this;
    this.ask(langEnum.UI_UNION_KICK_TIP, () => UnionController.send15706(id));
  }

  private allow(name: string, isAllowed: boolean): void {
    const entry = this.bind(`win/entries/${name}`);
    const button = entry.getComponent(Button);
    // An entry without a button is still greyed below.
    if (button) button.enabled = isAllowed;
    UIUtil.setGreys(entry, !isAllowed);
  }

  private appoint(post: UnionPost): void {
    UnionController.send15705(this.member, post);
    this.close();
  }

  private ask(question: ViewKey, act: () => void): void {
    this.close();
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(question),
      cancelText: gameUtil.getI18nString(langEnum.UI_NOTIFY_CANCEL),
      confirmCallback: act,
    });
  }
}

register({ UnionOptionView });
