/*
 * Fills one entry of a player list and opens the profile of whoever it shows at the time of the
 * tap. `show` may be called again for another player: it replaces the stored player and redraws,
 * while the head is made once and reused. The touch listeners are set in `start` and read the
 * stored player, so they needn't change with it.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { UITouchListener } from '../../../ui/UITouchListener';
import { writeName } from '../../../ui/writeName';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { ChatController } from '../../people/chat/ChatController';
import { HeadItemCP } from './HeadItemCP';

/** What player lists know about a player. Without a tier in `lev`, the trophies give it. */
interface SeenPlayer {
  readonly id: string;
  readonly name: string;
  readonly sex: number;
  readonly face_id: readonly { type1: number; adorn_id: number }[];
  readonly lev?: number;
  readonly score?: number;
}

/**
 * Counts the levels whose condition the score meets, so the order of the rows doesn't matter. With
 * conditions 0, 100 and 300, a score of 150 gives 2. Without a table the result is 0.
 */
const tierAt = (score: number): number =>
  Object.values(EDataUtil.getLevelEData() ?? {}).filter(({ condition }) => score >= condition)
    .length;

/** Another player: head, name, tier and trophies. A tap on head or name opens the profile. */
export class PlayerCP extends Component {
  static override readonly stored: readonly string[] = ['headScale'];

  headScale = 1;
  private readonly headContent = this.bind('headContent');
  private readonly nameLab = this.bind('nameLab', Label);
  private readonly lvSp = this.bind('lvSp', Sprite);
  private readonly score = this.bind('score');
  private readonly scoreLab = this.bind('score/scoreLab', Label);
  /** Not every list has it. */
  private readonly sexSprite = this.node.find('sexSprite')?.getComponent(Sprite);
  private headItem: HeadItemCP | null = null;
  private player: SeenPlayer | null = null;

  override start(): void {
    for (const node of [this.headContent, this.nameLab.node]) {
      UITouchListener.get(node).on('end', this.openProfile, this);
    }
  }

  show(player: SeenPlayer): void {
    this.player = player;
    writeName(this.nameLab, player.name);
    // A tier of 0 in `lev` is kept; the trophies are counted just when `lev` is missing, and
    // missing trophies count as 0.
    EDataUtil.setLevSpriteFrame(this.lvSp, player.lev ?? tierAt(player.score ?? 0));
    // Zero trophies are still shown. The part is hidden when the list doesn't know the number.
    this.score.active = player.score !== undefined;
    this.scoreLab.text = player.score === undefined ? '' : gameUtil.grouped(player.score);
    // Made on the first call and kept, so a reused entry doesn't pile up heads.
    this.headItem ??= HeadItemCP.create(this.headContent);
    this.headItem.node.scale = this.headScale;
    this.headItem.infoData(HeadAdornModel.getChatHeadAdornData(player.face_id), player.sex);
    if (this.sexSprite) EDataUtil.setHeadAdornSprite(this.sexSprite, `sex${player.sex}`, false);
  }

  private openProfile(): void {
    // Before the first `show` there is no player, and a tap does nothing.
    if (this.player) ChatController.send12010(this.player.id);
  }
}

register({ PlayerCP });
