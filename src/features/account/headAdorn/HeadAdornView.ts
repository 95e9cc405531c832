/*
 * Lets the player browse the wearable pieces, preview one, and wear it or go to where it can be
 * won. Opening draws what the model already holds and then asks the server, whose reply comes back
 * as `UPDATE_DATA`. `type` selects the tab and with it the list. Taps on cells and updates that
 * change more than marks lead to `topUpdateInfo`, which keeps the previewed piece in `arg`; the
 * button then acts on that piece.
 */
import { Label, log, type Node, register, Sprite, Toggle, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { AdornState, HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { JumpModel } from '../../main/jump/JumpModel';
import { RoleModel } from '../role/RoleModel';
import { HeadAdornController } from './HeadAdornController';
import { HeadAdornEvent } from './HeadAdornEvent';
import { HeadAdornItemCP, type Piece } from './HeadAdornItemCP';
import { HeadAdornModel } from './HeadAdornModel';

type Change = { is_new: boolean; bid?: number } | undefined;

const { LOCKED, OWNED, WORN } = AdornState;
/** The types shown by the tabs. */
const TYPES = [HeadAdornType.head, HeadAdornType.chatBox, HeadAdornType.chatBubble];
/**
 * The bubble sinks 14 units in 0.8 seconds and rises again in as many, so one cycle takes 1.6
 * seconds.
 */
const FLOAT = { units: 14, seconds: 0.8 };

/** What the player can wear: one tab per kind, with a large preview of the selected piece. */
export class HeadAdornView extends BaseView {
  /**
   * In the order of `TYPES`, so that an index fits both arrays. The node names carry the type's
   * number, not the index.
   */
  private readonly tabs = TYPES.map((type) => this.bind(`tabs/tab${type}`, Toggle));
  private readonly listView = this.bind('listView', ListView2);
  private readonly face = this.bind('face');
  private readonly bubble = this.bind('bubble', Sprite);
  private readonly bubbleiconLabel = this.bind('bubble/bubbleiconLabel', Label);
  private readonly headKuangLabel = this.bind('headKuangLabel', Label);
  private readonly heanNameLabel = this.bind('heanNameLabel', Label);
  private readonly condLabel = this.bind('condLabel', Label);
  private readonly btnNode = this.bind('btnNode');
  private headItem: HeadItemCP | null = null;
  private type: number = HeadAdornType.head;
  /** The piece in the preview. */
  private arg: Piece | null = null;
  /**
   * The piece worn in the current tab, or 0 if none is known.
   */
  private currHeadID = 0;

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_HEADADORN_TITLE));
    this.root?.showLightBG(false);
    EventMgr.on(HeadAdornEvent.CLICK_HEADADORNITEM, this.topUpdateInfo, this);
    EventMgr.on(HeadAdornEvent.UPDATE_DATA, this.updateData, this);
    const { units, seconds } = FLOAT;
    const float = tween(this.bubble.node).by(seconds, { y: -units }).by(seconds, { y: units });
    tween(this.bubble.node).repeat(float).start();
    // Draws the stored pieces without waiting for the request below. The listeners are already in
    // place when its reply arrives.
    this.updateData();
    HeadAdornController.onSend12600();
  }

  onTab(): void {
    // If no tab is checked, the type stays as it was.
    this.type = TYPES.find((_, i) => this.tabs[i]?.checked) ?? this.type;
    this.updateData();
  }

  updateData(change?: Change): void {
    this.updateTargets(change);
    // When only a mark has changed, the preview stays on the player's choice; going on would put
    // the worn piece back.
    if (change?.is_new) return;
    const row = EDataUtil.getAdornEData(this.currHeadID);
    if (!row) {
      log.error('10301头像装饰数据有问题啊啊啊啊，大佬！！！！！');
      return;
    }
    this.topUpdateInfo({ id: this.currHeadID, state: WORN, type: row.type });
    // Must follow `topUpdateInfo`: the cells compare their id with `arg` to decide which one is
    // highlighted.
    this.listView.refreshView();
  }

  /** With a piece, shows its tab. If only marks have changed, the list keeps its position. */
  updateTargets(change?: Change): void {
    // Without a `bid`, or if it has no row, the current tab stays.
    const asked = change?.bid ? EDataUtil.getAdornEData(change.bid)?.type : undefined;
    if (asked) this.type = asked;
    for (const [i, tab] of this.tabs.entries()) if (TYPES[i] === this.type) tab.checked = true;
    // The tabs' marks are counted again on every path, since a change may concern a type other
    // than the one shown.
    this.showMarks();
    if (!change?.is_new || asked) {
      this.currHeadID = RoleModel.headAdorn?.get(this.type) ?? 0;
      this.listView.scrollTo({ x: 0, y: 1 }, 0.5);
    }
    // Read after `type` is settled, because `pieces` depends on it.
    this.listView.count = this.pieces.length;
  }

  /** Fills a cell of the list; the first cell of a row carries the row's index. */
  renderHandler(node: Node, index: number): void {
    // Indexes start one full row in. With 4 columns, index 4 shows piece 0 and index 7 piece 3.
    const piece = this.pieces[index - this.listView.column];
    // The last row can have more cells than there are pieces left. Those are hidden, and a reused
    // cell is shown again.
    node.active = !!piece;
    if (!piece) return;
    const { id, state, is_new } = piece;
    const item = node.getComponent(HeadAdornItemCP);
    item?.initData({ id, state, type: this.type }, is_new > 0, id === this.arg?.id);
  }

  topUpdateInfo(piece: Piece): void {
    const row = EDataUtil.getAdornEData(piece.id);
    // An unknown piece leaves the preview and `arg` untouched, so the button keeps matching what
    // is shown.
    if (!row) return;
    this.arg = piece;
    const { state, type } = piece;
    const text = (key: string) => gameUtil.getI18nConfigString(key) ?? '';
    const isBubble = type === HeadAdornType.chatBubble;
    // The name goes to both labels, as the one inside the bubble is hidden along with it for other
    // types.
    this.headKuangLabel.text = this.bubbleiconLabel.text = text(row.name);
    this.heanNameLabel.text = text(row.dec);
    // Faces have no description beyond their name.
    this.heanNameLabel.node.active = row.dec !== row.name;
    this.condLabel.text = text(row.conddec);
    this.condLabel.node.active = state === LOCKED;
    this.face.active = !isBubble;
    this.bubble.node.active = isBubble;
    if (isBubble) {
      EDataUtil.setHeadAdornSprite(this.bubble, piece.id);
      if (row.labelcolor) this.bubbleiconLabel.node.color = `#${row.labelcolor}`;
    } else this.showFace(piece);
    // A worn piece gets no button. A locked one gets it only if its row names a place to go and
    // the player can go there.
    this.btnNode.active =
      state === OWNED || (state === LOCKED && !!row.skip && JumpModel.canJump(row.skip));
    const action = state === LOCKED ? langEnum.UI_HEADADORN_DESC8 : langEnum.UI_HEADADORN_DESC4;
    UIUtil.setText(this.btnNode, gameUtil.getI18nString(action));
  }

  onDress(): void {
    const { arg } = this;
    if (!arg) return;
    // Nothing changes on the screen yet: the reply updates the model, and its event refreshes this
    // view.
    if (arg.state === OWNED) HeadAdornController.onSend12601(arg.id, 1, arg.type);
    else if (arg.state === LOCKED) {
      // For a locked piece the same button leads to the place named by `skip`.
      JumpModel.jumpToBid(EDataUtil.getAdornEData(arg.id)?.skip ?? 0);
    }
  }

  private get pieces() {
    return HeadAdornModel.headAdornData.get(this.type)?.info_list ?? [];
  }

  private showMarks(): void {
    for (const [i, type] of TYPES.entries()) {
      const list = HeadAdornModel.headAdornData.get(type)?.info_list ?? [];
      const count = list.filter(({ is_new }) => is_new > 0).length;
      const mark = this.tabs[i]?.node.child('RedPoint');
      // A tab without a red point is passed over.
      if (!mark) continue;
      mark.active = count > 0;
      UIUtil.setText(mark, count);
    }
  }

  /** Previews the piece on the player, as others will see it. */
  private showFace({ id, type }: Piece): void {
    // Created for the first face or frame and then reused, so browsing doesn't pile up heads.
    this.headItem ??= HeadItemCP.create(this.face);
    // A copy, so trying on a piece doesn't alter what the role wears. Only the entry of the
    // previewed type is replaced: a new frame appears around the face the player has on.
    const worn = new Map(RoleModel.headAdorn ?? []).set(type, id);
    this.headItem.infoData(worn, RoleModel.sex, false);
  }
}

register({ HeadAdornView });
