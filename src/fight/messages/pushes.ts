import { log } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { SkillSpecialId } from '../../dataEnum/FightSkillEnum';
import { SkillExtType } from '../../dataEnum/SkillEDataEnum';
import { RoleModel } from '../../features/account/role/RoleModel';
import { closeAbove } from '../../features/battle/result/leaveBattle';
import { GUIDE_EVENTS } from '../../features/start/guide/GuideEvent';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import {
  CS10238,
  type SC10208,
  type SC10210,
  type SC10211,
  type SC10212,
  type SC10213,
  type SC10216,
  type SC10218,
  type SC10219,
  type SC10220,
  type SC10222,
  type SC10223,
  type SC10227,
  type SC10230,
  type SC10235,
  type SC10236,
  type SC10237,
  type SC10239,
  type SC10240,
  type SC10241,
  type SC10243,
  type SC10245,
} from '../../proto/ProtoMessages';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { BattleEffect, MapType, MonsterSortType } from '../enums';
import { fightProtoMgr } from '../FightProtoMgr';
import { SkillEffectMgr } from '../skill/SkillEffectMgr';
import { skillLib } from '../skill/skillLib';

const ENERGY = '#ffe14d';
/** Colour of energy gained from plants. */
const PLANT_ENERGY = '#56a1f4';
/** Between the plant's face and the plant above it. */
const OVER_PLANT = { from: 40, rise: 14 };

const sideOf = (realm: number) => assetsMgr.getMapTypeByRealm(realm);
const characterOf = (realm: number) => assetsMgr.getCharacterData(sideOf(realm));

/** Units have left. */
export function onRecSC10208({ mons }: SC10208): void {
  for (const { realm, tid } of mons) {
    if (tid.length > 0) assetsMgr.delMapRolesByMapType(sideOf(realm), tid);
    else log.warn('-----sc10208----推送的长度 <= 0');
  }
}

/** Cards have changed, and their plants with them. */
export function onRecSC10210({ role_id, base_plants }: SC10210): void {
  const side = assetsMgr.getMapTypeById(role_id);
  fightProtoMgr.addLevPlant(role_id, base_plants);
  for (const { bid } of base_plants) {
    assetsMgr.getMapRole(side, PoolType.TYPE_ROLE_LEV, bid)?.refresh(true);
  }
  const changed: number[][] = [];
  changed[side] = base_plants.map(({ bid }) => bid);
  skillLib.refreshPlayAttr(changed);
}

export function onRecSC10211({ plants }: SC10211): void {
  fightProtoMgr.addPlayPlant(plants);
}

export function onRecSC10212({ mons }: SC10212): void {
  fightProtoMgr.addMonster(mons);
}

/** Monster positions reported by another client. This means that this client isn't leading, or no longer. */
export function onRecSC10213({ type_mons }: SC10213): void {
  assetsMgr.selfIsMaster = false;
  for (const { map_type: realm, mons } of type_mons) {
    for (const { tid, pos, hp } of mons) {
      const monster = assetsMgr.getMapRole(sideOf(realm), PoolType.TYPE_ROLE_MONSTER, tid);
      const record = monster?.getData();
      if (!monster || !record) continue;
      const isMore = Number(hp) > Number(record.hp);
      record.syncPosAndHP(pos, hp);
      monster.updateHP(hp);
      assetsMgr.updateMonster(monster, MonsterSortType.HP, isMore);
    }
  }
}

/** From now on, this client reports for all monsters. */
export function onRecSC10214(): void {
  assetsMgr.selfIsMaster = true;
}

export function onRecSC10216({ realm, hp }: SC10216): void {
  assetsMgr.changeCharHP(sideOf(realm), hp);
}

export function onRecSC10218({ calls }: SC10218): void {
  fightProtoMgr.addCall(calls);
}

export function onRecSC10219({ timeout }: SC10219): void {
  assetsMgr.riskTimeout = timeout;
}

/** The battle is over. */
export function onRecSC10220(message: SC10220): void {
  // The server may repeat the message, even after the battle has been left.
  if (assetsMgr.isEnd || assetsMgr.dungId === 0) return;
  assetsMgr.isPause = assetsMgr.isEnd = true;
  assetsMgr.getMapNode()?.closeSocket();
  closeAbove();
  // Close the dialog about the battle connection: it could only lead back to the launcher.
  if (protoLib.checkSocketIsOpen()) assetsMgr.lineIsBack();
  assetsMgr.endRolesData = message.roles;
  const own = message.roles.find(({ role_id }) => role_id === RoleModel.id);
  assetsMgr.isWin = !!own && own.is_win > 0;
  assetsMgr.resultData = message;
  // If the map is still opening, it closes everything above it and shows the result then.
  if (assetsMgr.getMapNode()) assetsMgr.tellEnd();
}

/** The plants for the player's next calls. */
export function onRecSC10222({ role_id, random_plants }: SC10222): void {
  if (assetsMgr.getMapTypeById(role_id) !== MapType.MAP_SELF) return;
  assetsMgr.getCharacterData()?.readRandomPlants(random_plants);
}

export function onRecSC10223({ skill_bid, user_tid, tars }: SC10223): void {
  SkillEffectMgr.getInstance().doSkill(skill_bid, user_tid, tars);
  const isOwn = tars.some(({ realm }) => sideOf(realm) === MapType.MAP_SELF);
  if (skill_bid === SkillSpecialId.SKILL_TWINS && isOwn) assetsMgr.getMapNode()?.showHelp();
}

/** The battle resumes. */
export function onRecSC10226(): void {
  assetsMgr.isPause = false;
  EventMgr.emit(GUIDE_EVENTS.BATTLE_PAUSE, false);
}

export function onRecSC10227({ skill_bid, user_tid, tars, grid_id, realm }: SC10227): void {
  SkillEffectMgr.getInstance().doSkill(skill_bid, user_tid, tars, grid_id, realm, true);
}

/** A side's merge combo has grown, or has run out. */
export function onRecSC10230({ realm, combo }: SC10230): void {
  const character = characterOf(realm);
  if (character) character.combo = combo;
  const plants = assetsMgr.getMapRoleTypeRoles(sideOf(realm), PoolType.TYPE_ROLE_PLAY) ?? [];
  for (const plant of plants) {
    if (plant?.getIsValid()) plant.updateComposeLabel(combo, combo > 0);
  }
}

/** Energy gained on the path, on a cell, or without a position. */
export function onRecSC10235({ realm, pos, sp }: SC10235): void {
  const at = { x: Number.NaN, y: Number.NaN };
  assetsMgr.getMap(sideOf(realm))?.getPerPosition(pos, at);
  if (!Number.isNaN(at.x)) assetsMgr.showSP(sp, ENERGY, at.x, at.y);
}

export function onRecSC10236({ realm, grid_id, sp }: SC10236): void {
  const panel = assetsMgr.getMapTypeNode(sideOf(realm));
  const layer = assetsMgr.getMapNode()?.effectNode;
  if (!panel || !layer) return;
  const { x, y } = layer.fromWorld(panel.getPanelPosByGridIndex(grid_id));
  assetsMgr.playAnimationOnce({ x, y }, BattleEffect.ENERGY, FightAnimEffect, layer);
  assetsMgr.showSP(sp, PLANT_ENERGY, x, y + OVER_PLANT.from, OVER_PLANT.rise);
}

export function onRecSC10237({ realm, sp }: SC10237): void {
  const side = sideOf(realm);
  const map = assetsMgr.getMapNode();
  const button = side === MapType.MAP_SELF ? map?.callButton.node : null;
  const place =
    button?.toWorld(0, button.height / 2) ?? assetsMgr.getMapTypeNode(side)?.getPanleBaseWorldPos();
  if (!map || !place) return;
  const { x, y } = map.spNode.fromWorld(place);
  assetsMgr.showSP(sp, ENERGY, x, y);
}

/** The server asks for the damage dealt. */
export function onRecSC10238(): void {
  protoLib.send(CS10238.of({ score: assetsMgr.totalHurtVal }), ClientSocketType.BATTLE);
}

export function onRecSC10239({ score }: SC10239): void {
  assetsMgr.totalHurtVal = score;
}

export function onRecSC10240({ realm, ext }: SC10240): void {
  characterOf(realm)?.setExt(ext);
}

/** The authoritative energy and number of calls. */
export function onRecSC10241({ realm, sp, call_time }: SC10241): void {
  const character = characterOf(realm);
  if (character) Object.assign(character, { sp, callTime: call_time });
}

/** Attack counts of plants, and total damage of cards. */
export function onRecSC10243({ arr }: SC10243): void {
  for (const { realm, tid, ext } of arr) {
    const plant = assetsMgr.getMapRole(sideOf(realm), PoolType.TYPE_ROLE_PLAY, tid);
    const attacks = ext.find(({ key }) => key === SkillExtType.ATK_COUNT);
    if (attacks) plant?.addAttkVal(attacks.val, true);
  }
}

export function onRecSC10245({ ext }: SC10245): void {
  for (const { realm, bid, val } of ext) {
    assetsMgr.getMapRole(sideOf(realm), PoolType.TYPE_ROLE_LEV, bid)?.addAttkVal(val, true);
  }
}
