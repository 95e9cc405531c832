/*
 * Shows the head and level of the player on one side of the battle, or hides itself if `fighterOf`
 * finds nobody there.
 */
import { Component, Label, register } from '../../../../engine';
import type { MapType } from '../../../fight';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { fighterOf } from './fighterOf';

/** A player's head and level, from the battle that has just ended. */
export class FighterHead extends Component {
  private readonly content = this.bind('content');
  private readonly levLabel = this.bind('levLabel', Label);
  private item: HeadItemCP | null = null;

  show(side: MapType): void {
    const role = fighterOf(side);
    // Set before the early return, so that a later call with a fighter makes the node visible
    // again.
    this.node.active = !!role;
    if (!role) return;
    // One head item serves repeated calls.
    this.item ??= HeadItemCP.create(this.content);
    this.item.infoData(HeadAdornModel.getChatHeadAdornData(role.face_id), role.sex, false);
    this.levLabel.text = String(role.real_lev);
  }
}

register({ FighterHead });
