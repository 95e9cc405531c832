/*
 * Keeps a chain of monsters joined by looping beams for about half a second. Monsters enter
 * through addLinkRole; update and breakDoing call join, which aims for one beam fewer than there
 * are monsters and points each beam at its pair. The order of the two lists belongs together, so a
 * monster taken out of the chain requires another join. unuse hands back the beams and releases
 * the monsters.
 */
import { WrapMode } from '../../../engine';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { LightLink } from '../effect/LightLink';
import { takePart } from '../effect/takePart';
import { BattleEffect, PlayStatus } from '../enums';
import type { BreakRef, Monster, SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';
import { LightRectPlayer } from './LightRectPlayer';

const { LIGHT_LINK_FLAG } = ActionFlagType;

/** Draws beams between the monsters of a chain. */
export class LinkLightPlayer extends BasePlayer implements BreakRef {
  readonly _linkRoles: Monster[] = [];
  /** Beam i connects monsters i and i + 1. */
  readonly _linkLights: LightLink[] = [];
  /** The effect used for the beams. */
  _animKey: string = BattleEffect.BEAM;
  /** Remaining time in seconds. */
  _timeoutMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_LINK_LIGHT;
  }

  override setPlayRole(unit: Unit): void {
    super.setPlayRole(unit);
    this._timeoutMS = LightRectPlayer.LOOP_TIME;
  }

  /** The beams look the same for all skills. */
  setLinkArgs(_skill: SkillRow | null): void {
    this._animKey = BattleEffect.BEAM;
  }

  addLinkRole(monster: Monster): void {
    // The chain has to be known to the monster for breakDoing to close the gap later; unuse takes
    // this reference back.
    monster.addCanBreakRef(this);
    this._linkRoles.push(monster);
  }

  override update(dt: number): PlayStatus {
    const goesOn = this._timeoutMS > 0 && this._linkRoles.length > 0 && this.getValidPlayer();
    if (!goesOn) return PlayStatus.UNPLAYABLE;
    this._timeoutMS -= dt;
    // Also picks up monsters added later and beams that could not be made before. A single monster
    // needs no beam, so the player then just waits for its time to run out.
    if (this._linkLights.length < this._linkRoles.length - 1) this.join();
    return PlayStatus.PLAYABLE;
  }

  /** When a monster leaves, its neighbours are connected to each other. */
  breakDoing(unit: Unit, again: boolean): void {
    const place = this._linkRoles.indexOf(unit as Monster);
    if (!again || place < 0) return;
    unit.offActionFlag(LIGHT_LINK_FLAG);
    this._linkRoles.splice(place, 1);
    if (this._linkRoles.length === 0) this._timeoutMS = 0;
    this.join();
  }

  /** Draws one beam between each pair of neighbours. */
  private join(): void {
    const { _linkRoles: monsters, _linkLights: beams } = this;
    // An empty chain would give -1, which splice counts from the end of the list.
    const wanted = Math.max(0, monsters.length - 1);
    // If B leaves the chain A, B, C, one of the two beams is wanted: the second goes back to the
    // pool and the first, until now A to B, is pointed at A and C below.
    for (const beam of beams.splice(wanted)) prefabPool.put(LightLink, beam);
    while (beams.length < wanted) {
      const beam = this.makeBeam();
      // The beams made so far are still connected, and a later update tries again for the rest.
      if (!beam) break;
      beams.push(beam);
    }
    for (const [i, beam] of beams.entries()) {
      beam.linkRoles(monsters[i] as Monster, monsters[i + 1] as Monster);
    }
  }

  private makeBeam(): LightLink | null {
    const beam = takePart(PoolType.TYPE_LIGHT, LightLink, assetsMgr.getMapNode()?.effectNode);
    if (!beam) return null;
    beam.node.z = assetsMgr.getEffectZOrder(this._animKey);
    assetsMgr.playAnimByNode(this._animKey, beam.node, WrapMode.LOOP);
    return beam;
  }

  override unuse(): void {
    super.unuse();
    for (const beam of this._linkLights.splice(0)) prefabPool.put(LightLink, beam);
    // The list is emptied before the loop starts, so a call to breakDoing from here would no
    // longer find the monster.
    for (const monster of this._linkRoles.splice(0)) {
      monster.offActionFlag(LIGHT_LINK_FLAG);
      monster.delCanBreakRef(this);
    }
    this._timeoutMS = Number.NaN;
  }
}
