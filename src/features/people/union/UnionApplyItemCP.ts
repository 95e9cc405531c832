/*
 * Shows one applicant and sends the player's answer to the server.
 */
import { Component, type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { PlayerCP } from '../../common/components/PlayerCP';
import { UnionController } from './UnionController';
import type { UnionApplicant } from './UnionModel';

/** A request to join the union. */
export class UnionApplyItemCP extends Component {
  private readonly player = this.bind('player', PlayerCP);
  /**
   * Replaced on each setItem, so the buttons answer for the applicant now shown. While it is null,
   * they do nothing.
   */
  private _data: UnionApplicant | null = null;

  static create(parent?: Node | null): UnionApplyItemCP {
    return makeCell(UnionApplyItemCP, 'ui/prefabs/union/UnionApplyItem', parent);
  }

  setItem(applicant: UnionApplicant): void {
    this._data = applicant;
    this.player.show({ ...applicant, face_id: applicant.list });
  }

  cancel(): void {
    // Both answers use the same request, with false to decline and true to accept. The row doesn't
    // remove itself.
    if (this._data) UnionController.send15711(this._data.id, false);
  }

  confirm(): void {
    if (this._data) UnionController.send15711(this._data.id, true);
  }
}

register({ UnionApplyItemCP });
