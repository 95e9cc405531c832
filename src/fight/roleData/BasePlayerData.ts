import { protoRegister } from '../../proto/ProtoMessages';
import { AttrVO, CAttrVO } from '../../proto/ProtoVO';
import { addInt64 } from '../../util/int64';
import type { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { type MapType, NO_SIDE, RoleDataEqualType, RunAttrType } from '../enums';
import { addSkillRes } from '../skill/skillResources';
import type { Amount, Code, Path, SkillRow } from '../types';
import { AttrLayer } from './AttrLayer';

/** The part of a unit's entry in messages that all kinds share. */
interface UnitEntry {
  attr?: AttrVO | CAttrVO;
  cskill: readonly number[];
}

/** Everything known about a unit apart from how it looks. */
export class BasePlayerData {
  _uid = 0;
  _bid = Number.NaN;
  _cfgData: object | null = null;
  _prefabKey: string | null = null;
  _mapType: MapType = NO_SIDE;
  map: Path | null = null;
  attr: AttrVO | CAttrVO | null = null;
  readonly skills: number[] = [];
  /** Whether it has just appeared. If not, it was already there and the client is only being told again. */
  isNew = true;
  private rows: SkillRow[] | null = null;
  /**
   * What buffs and skills add: lasting values, values for one hit, and ratios. Created when needed,
   * then kept.
   */
  private readonly layers: AttrLayer[] = [];
  _createMS = Number.NaN;
  /** Whether the lasting layer is cleared every frame, for buffs to fill it again. */
  frameRunAttr = true;

  getType(): PoolType | null {
    return null;
  }

  /** The row for this kind. Queues its pictures and sounds for loading. */
  getCfgData(_bid: number): object | null {
    return null;
  }

  /** The whole row, or one of its fields. */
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

  /** Reads an entry from a message. */
  parse(_entry: object): void {
    this._createMS = assetsMgr.fightMS;
  }

  /** `compact`: reads only the few attributes that monsters have. */
  parseSkillAndAttr(entry: UnitEntry, compact = false): void {
    protoRegister.put(this.attr);
    this.attr = compact ? protoRegister.get(CAttrVO) : protoRegister.get(AttrVO);
    this.parseAttr(entry);
    this.changeSkill(entry.cskill);
    for (const id of entry.cskill) addSkillRes(id);
  }

  parseAttr({ attr }: UnitEntry): void {
    if (attr) this.attr?.copyFrom(attr);
  }

  /** Copies attributes, skills and kind. */
  copySkill({ attr, skills, _bid: bid }: BasePlayerData): void {
    if (attr) {
      this.attr ??= protoRegister.get(AttrVO);
      this.attr.copyFrom(attr);
    } else {
      protoRegister.put(this.attr);
      this.attr = null;
    }
    this.changeSkill(skills);
    this.setBid(bid);
  }

  changeSkill(ids: readonly number[] | null): void {
    this.skills.splice(0, this.skills.length, ...(ids ?? []));
    this.rows = null;
  }

  /** The rows of its skills, looked up again after those have changed. */
  get skillRows(): readonly SkillRow[] {
    this.rows ??= this.skills.flatMap((id) => assetsMgr.getSkillData(id) ?? []);
    return this.rows;
  }

  /** Adds or removes skills. Returns whether anything changed. */
  updateSkills(ids: number | readonly number[], add = true): boolean {
    const before = this.skills.length;
    for (const id of typeof ids === 'number' ? [ids] : ids) {
      const place = this.skills.indexOf(id);
      if (add && place < 0) this.skills.push(id);
      else if (!add && place >= 0) this.skills.splice(place, 1);
    }
    this.rows = null;
    return this.skills.length !== before;
  }

  /** Adds to a layer; ratios are given as fractions. A set of stored values is added `value` times. */
  changeRunAttr(
    what: Code | Readonly<Record<string, number>>,
    value?: Amount,
    layer: RunAttrType = RunAttrType.DEFAULT,
  ): void {
    if (isZero(value)) return;
    if (typeof what === 'object') {
      this.openLayer(layer).addAll(what, typeof value === 'number' ? value : 1);
    } else if (value !== undefined) this.openLayer(layer).add(what, value);
  }

  /** Sets a value in a layer; ratios are given in stored form. */
  setRunAttrVal(code: Code, value: Amount, layer: RunAttrType = RunAttrType.RATIO): void {
    if (!isZero(value) || this.getRunAttr(layer)) this.openLayer(layer).set(code, value);
  }

  /** A layer for reading, or null if nothing has changed it. */
  getRunAttr(layer: RunAttrType = RunAttrType.DEFAULT): AttrVO | null {
    const found = this.layers[layer];
    return found && !found.isEmpty ? found.attr : null;
  }

  clearRunAttr(layer: RunAttrType = RunAttrType.DEFAULT): void {
    if (layer !== RunAttrType.ALL) this.layers[layer]?.clear();
    else for (const each of this.layers) each.clear();
  }

  /** Replaces a layer, whose previous values return to their pool. */
  setRunAttr(layer: RunAttrType, attr: AttrVO | null): void {
    if (layer >= RunAttrType.DEFAULT && layer < RunAttrType.LAST)
      this.openLayer(layer).replace(attr);
  }

  private openLayer(layer: RunAttrType): AttrLayer {
    while (this.layers.length <= layer) this.layers.push(new AttrLayer());
    return this.layers[layer] as AttrLayer;
  }

  /**
   * The unit's own value plus the lasting layer. Ratios are returned as fractions, the maximum
   * health as text.
   */
  getAttrSub(code: Code, fallback: Amount = 0, baseOnly = false): Amount {
    const own = this.attr?.getSubVal(code) ?? null;
    const added = baseOnly ? null : (this.getRunAttr()?.getSubVal(code) ?? null);
    if (added === null) return own ?? fallback;
    return typeof added === 'string' ? addInt64(String(own ?? 0), added) : Number(own) + added;
  }

  /** The unit's own value plus all layers except the excluded ones; null if the code is unknown. */
  getAllAttrSub(code: Code, exclude?: readonly RunAttrType[]): Amount | null {
    if (!AttrVO.code2Name(code)) return null;
    let sum: Amount = this.attr?.getSubVal(code) ?? 0;
    for (let layer = 0; layer < this.layers.length; layer++) {
      const added = exclude?.includes(layer) ? null : this.getRunAttr(layer)?.getSubVal(code);
      if (typeof added === 'string') sum = addInt64(String(sum), added);
      else if (added) sum = Number(sum) + added;
    }
    return sum;
  }

  /** Calls `visit` for each layer that isn't empty. */
  walkAllRunAttr(visit: (attr: AttrVO, layer: RunAttrType) => void): void {
    for (let layer = 0; layer < this.layers.length; layer++) {
      const attr = this.getRunAttr(layer);
      if (attr) visit(attr, layer);
    }
  }

  /** Adds everything up in the target. Returns whether there was anything. */
  copyAttr(target: AttrVO): boolean {
    let found = this.attr !== null;
    target.unuse();
    if (this.attr) target.add(this.attr);
    this.walkAllRunAttr((attr) => {
      target.add(attr);
      found = true;
    });
    return found;
  }

  /** The path of a picture, by default the one in the row. */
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

  /** Called at the start of each frame of the unit. */
  lateUpdate(): void {
    if (this.frameRunAttr) this.clearRunAttr();
  }

  /** Position and health of a monster, as reported by the leading client. */
  syncPosAndHP(_position?: number, _hp?: string): void {}

  /** Called when the pool discards the object. */
  destroy(): void {}

  /** Resets everything when the object returns to its pool. */
  unuse(): void {
    protoRegister.put(this.attr);
    this.attr = null;
    this.clearRunAttr(RunAttrType.ALL);
    this._uid = 0;
    this._bid = this._createMS = Number.NaN;
    this._cfgData = this._prefabKey = this.map = null;
    this._mapType = NO_SIDE;
    this.isNew = true;
    this.changeSkill(null);
  }
}

const isZero = (value: Amount | undefined): boolean => value === 0 || value === '0';
