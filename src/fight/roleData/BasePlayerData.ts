import { clock } from '../../../engine';
import { protoRegister } from '../../proto/ProtoMessages';
import { AttrVO, CAttrVO } from '../../proto/ProtoVO';
import type { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { type MapType, NO_SIDE, RoleDataEqualType, RunAttrType } from '../enums';
import type { Amount, Code, Path } from '../types';

/** What a unit's entry in the messages holds for all kinds. */
export interface UnitEntry {
  attr?: AttrVO | CAttrVO;
  cskill: readonly number[];
}

/** What is known of a unit, apart from how it looks. */
export class BasePlayerData {
  _uid = 0;
  _bid = Number.NaN;
  _cfgData: object | null = null;
  _prefabKey: string | null = null;
  _mapType: MapType = NO_SIDE;
  map: Path | null = null;
  attr: AttrVO | CAttrVO | null = null;
  readonly skills: number[] = [];
  /** The layers that buffs and skills write: lasting, for one hit, and ratios. */
  _runAttr: AttrVO | null = null;
  _timeRunAttr: AttrVO | null = null;
  _ratioAttr: AttrVO | null = null;
  _createMS = Number.NaN;
  /** The lasting layer is dropped in each frame, and buffs write it anew. */
  frameRunAttr = true;

  getType(): PoolType | null {
    return null;
  }

  /** The kind's row, whose pictures and sounds are noted for loading. */
  getCfgData(_bid: number): object | null {
    return null;
  }

  /** The whole row, or a field of it. */
  getCfg(): object | null;
  getCfg(field: string): unknown;
  getCfg(field?: string): unknown {
    if (field === undefined) return this._cfgData;
    return this._cfgData ? (this._cfgData as Record<string, unknown>)[field] : null;
  }

  setBid(bid: number): void {
    this._bid = bid;
    this._cfgData = this.getCfgData(bid);
  }

  getBid(): number {
    return this._bid;
  }

  setUid(uid: number): void {
    this._uid = uid;
  }

  getUid(): number {
    return this._uid;
  }

  setPrefabKey(key: string | null): void {
    this._prefabKey = key;
  }

  getPrefabKey(): string | null {
    return this._prefabKey;
  }

  setMapType(side: MapType, pathId = 0): void {
    this._mapType = side;
    this.map = assetsMgr.getMap(side, pathId);
  }

  getMapType(): MapType {
    return this._mapType;
  }

  getPathId(): number {
    return 0;
  }

  getCreateMS(): number {
    return this._createMS;
  }

  /** Reads an entry of a message. */
  parse(_entry: object): void {
    this._createMS = clock.now;
  }

  /** `compact`: the few attributes of a monster. */
  parseSkillAndAttr(entry: UnitEntry, compact = false): void {
    protoRegister.put(this.attr);
    this.attr = compact ? protoRegister.get(CAttrVO) : protoRegister.get(AttrVO);
    this.parseAttr(entry);
    this.changeSkill(entry.cskill);
  }

  parseAttr({ attr }: UnitEntry): void {
    if (attr) this.attr?.copyFrom(attr);
  }

  /** Takes over attributes, skills and kind. */
  copySkill(_other: BasePlayerData): void {}

  changeSkill(ids: readonly number[] | null): void {
    this.skills.splice(0, this.skills.length, ...(ids ?? []));
  }

  /** Adds or removes skills; answers whether that changed anything. */
  updateSkills(_ids: number | readonly number[], _add = true): boolean {
    return false;
  }

  /** Adds to a layer; a ratio is given as a fraction. A set of attributes is added `value` times. */
  changeRunAttr(
    _what: Code | Readonly<Record<string, number>>,
    _value?: Amount,
    _layer: RunAttrType = RunAttrType.DEFAULT,
  ): void {}

  /** Sets a value of a layer; a ratio is given in its stored form. */
  setRunAttrVal(_code: Code, _value: Amount, _layer: RunAttrType = RunAttrType.RATIO): void {}

  getRunAttr(layer: RunAttrType = RunAttrType.DEFAULT): AttrVO | null {
    if (layer === RunAttrType.DEFAULT) return this._runAttr;
    if (layer === RunAttrType.CALC_HURT) return this._timeRunAttr;
    return layer === RunAttrType.RATIO ? this._ratioAttr : null;
  }

  setRunAttr(_layer: RunAttrType, _attr: AttrVO | null): void {}

  clearRunAttr(_layer: RunAttrType = RunAttrType.DEFAULT): void {}

  /** Own value and lasting layer. Ratios come as fractions; the greatest life as text: see `calcAttrFix`. */
  getAttrSub(code: Code, fallback = 0, _baseOnly = false): number {
    return Number(this.attr?.getSubVal(code) ?? fallback);
  }

  /** Own value and all layers but the excluded ones. */
  getAllAttrSub(code: Code, _exclude?: readonly RunAttrType[]): Amount | null {
    return this.attr?.getSubVal(code) ?? null;
  }

  /** Visits the layers that exist. */
  walkAllRunAttr(_visit: (attr: AttrVO, layer: RunAttrType) => void): void {}

  /** Sums everything up in the target; answers whether there was anything. */
  copyAttr(_target: AttrVO): boolean {
    return false;
  }

  /** The address of a picture: of the row's, unless one is named. */
  getFrameURL(isModel = true, res: string | number | null = null): string | null {
    const wanted = res ?? this.getCfg('res_bid');
    return wanted ? assetsMgr.getModelFrameURL(String(wanted), isModel) : null;
  }

  equal(key: number | BasePlayerData | null, how: RoleDataEqualType = RoleDataEqualType.BY_UID) {
    if (key === null) return false;
    const isNumber = typeof key === 'number';
    if (how === RoleDataEqualType.BY_UID) return (isNumber ? key : key.getUid()) === this._uid;
    if (how === RoleDataEqualType.BY_GRID) return false;
    return (isNumber ? key : key.getBid()) === this._bid;
  }

  /** At the start of each frame of the unit. */
  lateUpdate(): void {}

  /** What the master client says of a monster. */
  syncPosAndHP(_position?: number, _hp?: string): void {}

  /** Dropped for good by the pool. */
  destroy(): void {}

  /** Back in the pool: all as it was at first. */
  unuse(): void {
    protoRegister.put(this.attr);
    this.attr = null;
    this._uid = 0;
    this._bid = this._createMS = Number.NaN;
    this._cfgData = this._prefabKey = this.map = null;
    this._mapType = NO_SIDE;
    this.skills.length = 0;
  }
}
