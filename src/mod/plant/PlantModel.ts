import { type Sprite, storage } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { langEnum } from '../../dataEnum/LangEnum';
import { CliModIndex } from '../../dataEnum/ModEDataEnum';
import type { Row } from '../../dataEnum/tables';
import type { ViewKey } from '../../dataEnum/viewKeys';
import type { Item, SC10500, SC12900 } from '../../proto/ProtoMessages';
import { AttrVO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { RoleModel } from '../role/RoleModel';
import { EPlantPosType, PlantPanel } from './PlantEnum';
import { PlantEvent } from './PlantEvent';
import { PlantSkins } from './PlantSkins';

type LineUp = Row<'PlantsugEData', 'PlantsugZuheEData'>;

/** A tab of the plant page. */
interface PlantTab {
  readonly panel: PlantPanel;
  readonly index: CliModIndex;
  readonly desc: ViewKey;
  readonly url: string;
}

const tab = (panel: PlantPanel, index: CliModIndex, desc: ViewKey, name: string): PlantTab => ({
  panel,
  index,
  desc,
  url: `ui/prefabs/plant/${name}`,
});

/** Plants in a line-up. */
const WHOLE = 5;
/** From so many owned plants on a line-up counts as within reach. */
const WITHIN_REACH = 3;
const SEEN = 'group_';

/** Those that pass, as far as they weigh as much as the first of them. */
function firstBand(rows: readonly LineUp[], passes: (row: LineUp) => boolean): LineUp[] {
  const passing = rows.filter(passes);
  return passing.filter(({ paixu }) => paixu === passing[0]?.paixu);
}

/** All that the player has of plants, and the line-ups that are suggested. */
class Model extends PlantSkins {
  /** The attributes that all plants share. */
  attr: Item<SC10500, 'attr'>[] | null = null;
  /** The best players' line-ups. They stand in place of the suggested ones. */
  rankCombination: Item<SC12900, 'info'>[] | null = null;
  /** Above 0 while the battle guide has news. */
  combGuidRed = 0;
  /** The weightiest first. */
  private lineUps: LineUp[] | null = null;
  /** How many line-ups the last query of a kind gave. */
  private readonly oldPosMap = new Map<number, number>();

  readonly panels: readonly PlantTab[] = [
    tab(PlantPanel.Plant, CliModIndex.EDU, langEnum.UI_PLANT_DECK, 'PlantMain'),
    tab(PlantPanel.Comb, CliModIndex.EDU_COMB, langEnum.UI_PLANT_SUG, 'PlantCombMain'),
    tab(PlantPanel.Skin, CliModIndex.EDU_SKIN, langEnum.UI_PLANT_SKIN, 'PlantSkinMain'),
  ];

  /** Decks that the message doesn't carry stay as they are. */
  updatePlants({ fight, plants, attr }: Pick<SC10500, 'fight' | 'plants' | 'attr'>): void {
    this.groupID = fight.cur_id;
    for (const [i, { groups }] of fight.list.entries()) this.groups.set(i + 1, [...groups]);
    this.setPlants(plants);
    this.updateAttr(attr);
    EventMgr.emit(PlantEvent.UPDATE_PLANTS);
  }

  setSpriteFrame(sprite: Sprite, name: string): void {
    EDataUtil.setSpriteFrame(sprite, `ui/atlas/plant/${name}`);
  }

  updateAttr(attr: Item<SC10500, 'attr'>[]): void {
    this.attr = attr;
    EventMgr.emit(PlantEvent.UPDATE_ATTR);
  }

  /** By its code or its name; 0 for what isn't there. */
  getAttrValue(attribute: number | string): number {
    const code = typeof attribute === 'string' ? AttrVO.name2Code(attribute) : attribute;
    return this.attr?.find(({ key }) => key === code)?.val ?? 0;
  }

  rankCombinationData(list: Item<SC12900, 'info'>[]): void {
    this.rankCombination = list;
    EventMgr.emit(PlantEvent.CombLibray);
  }

  getCombRPNum(): number {
    return this.combGuidRed;
  }

  /** All line-ups for a purpose, the weightiest first. */
  getSugCfgByPos(purpose: EPlantPosType): readonly LineUp[] {
    const table: Record<string, LineUp> = EDataUtil.getPlantsugZuheEData() ?? {};
    this.lineUps ??= Object.entries(table)
      .sort(([a], [b]) => Number(a) - Number(b))
      .map(([, row]) => row)
      .sort((a, b) => b.paixu - a.paixu);
    return this.lineUps.filter(({ pos }) => pos === purpose);
  }

  /** What fits the player now. */
  getSugByPos(purpose: EPlantPosType): LineUp[] {
    const found = this.suggest(purpose, this.getSugCfgByPos(purpose));
    const before = this.oldPosMap.get(purpose) ?? 0;
    if (before > 0 && before < found.length) this.askRedPoint();
    this.oldPosMap.set(purpose, found.length);
    return found;
  }

  /** Whether the line-up is meant for the player's trophies. */
  checkCrownCount({ res_bid: [from, to] }: LineUp): boolean {
    const { score } = RoleModel.asset;
    return from <= score && score <= to;
  }

  /** Whether the player owns `needed` of its plants, or else as many as the line-up itself asks for. */
  checkCombHave({ you, zuhe }: LineUp, needed = 0): boolean {
    if (!you) return false;
    const owned = zuhe.filter((plant) => this.hasPlant(plant)).length;
    return owned >= (needed || you);
  }

  /** Remembers how many of a line-up's plants the player owned when it was listed. */
  setSuglist(owned: number, lineUp: number): void {
    const key = SEEN + lineUp;
    if (owned === WHOLE && Number(storage.get(key) ?? 0) < owned) this.askRedPoint();
    storage.set(key, String(owned));
  }

  private suggest(purpose: EPlantPosType, rows: readonly LineUp[]): LineUp[] {
    const owned = (row: LineUp) => this.checkCombHave(row);
    const crown = (row: LineUp) => this.checkCrownCount(row);
    if (purpose === EPlantPosType.Introduction) {
      const own = firstBand(rows, owned);
      return own.length > 0 ? own : firstBand(rows, crown);
    }
    if (purpose === EPlantPosType.Score) {
      const band = firstBand(rows, (row) => owned(row) || crown(row));
      return [...band.filter((row) => !owned(row)), ...band.filter(owned)];
    }
    return firstBand(rows, (row) => crown(row) && this.checkCombHave(row, WITHIN_REACH));
  }

  private askRedPoint(): void {
    if (!this.rankCombination?.length) EventMgr.emit(PlantEvent.Group_Red);
  }
}

export const PlantModel = new Model();
