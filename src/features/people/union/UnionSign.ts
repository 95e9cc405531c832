/*
 * Shows a member's head, name and online state on a sign, and hides the sign if there is no
 * member. `show` may be called again at any time; `shown` remembers whose sign it is, both for the
 * tap and to tell a new member from a mere update.
 */
import { Component, Label, register, tween } from '../../../../engine';
import { UITouchListener } from '../../../ui/UITouchListener';
import { writeName } from '../../../ui/writeName';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { ChatController } from '../chat/ChatController';
import type { Member } from './UnionModel';

/** A member's sign in the garden bed, like a plant label. */
export class UnionSign extends Component {
  private readonly head = this.bind('head');
  private readonly nameLab = this.bind('nameLab', Label);
  private readonly here = this.bind('here');
  private readonly away = this.bind('away');
  private face: HeadItemCP | null = null;
  private shown = '';

  override start(): void {
    // The id is read at the tap, so the listener needn't change with the member.
    UITouchListener.get(this.head).on('end', () => ChatController.send12010(this.shown));
  }

  show(member: Member | undefined): void {
    this.node.active = member !== undefined;
    if (!member) return;
    // One head is made for the first member and reused for the next.
    this.face ??= HeadItemCP.create(this.head);
    this.face.infoData(HeadAdornModel.getChatHeadAdornData(member.list), member.sex);
    writeName(this.nameLab, member.name);
    this.here.active = member.is_online > 0;
    this.away.active = !this.here.active;
    // An update of the same member ends here, so the sign grows only when somebody else takes it.
    if (this.shown === member.id) return;
    this.shown = member.id;
    this.node.scale = 0.8;
    tween(this.node).to(0.2, { scale: 1 }, 'sineOut').start();
  }
}

register({ UnionSign });
