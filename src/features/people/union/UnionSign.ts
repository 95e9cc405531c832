import { Component, Label, register, tween } from '../../../../engine';
import { FaceItemCP } from '../../common/components/FaceItemCP';
import type { Member } from './UnionModel';

/** A member's sign in the bed, as plants have them. */
export class UnionSign extends Component {
  private readonly head = this.bind('head');
  private readonly nameLab = this.bind('nameLab', Label);
  private readonly here = this.bind('here');
  private readonly away = this.bind('away');
  private face: FaceItemCP | null = null;
  private shown = '';

  show(member: Member | undefined): void {
    this.node.active = member !== undefined;
    if (!member) return;
    this.face ??= FaceItemCP.create(this.head);
    this.face.initItem(member.list, member.sex);
    this.face.setRoleID(member.id);
    this.nameLab.text = member.name;
    this.here.active = member.is_online > 0;
    this.away.active = !this.here.active;
    if (this.shown === member.id) return;
    this.shown = member.id;
    this.node.scale = 0.8;
    tween(this.node).to(0.2, { scale: 1 }, 'sineOut').start();
  }
}

register({ UnionSign });
