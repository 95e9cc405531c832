import { register, tween } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import type { SC10217 } from '../../../proto/ProtoMessages';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UILayer } from '../../../ui/UILayer';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { type Boss, bossesBeside } from './bosses';
import { RandomBossItem } from './RandomBossItem';

const CELL = 180;
/** As many as the widest screen shows, plus the one coming in. */
const CELLS = 9;
/** How many times the other bosses repeat on each side of the chosen one. */
const ROUNDS = 8;
const RUN_SECONDS = 1.2;

/** Bosses run past until the one the server has chosen for the next round stops in the middle. */
export class RandomBossUIView extends BaseView {
  private readonly listView = this.bind('listView');
  private readonly template = this.bind('randomBossItem');
  /** Each cell shows every ninth place of the strip. */
  private readonly cells: RandomBossItem[] = [];
  private _listData: readonly Boss[] = [];
  private landing = 0;
  private opacityUseSec = 0;

  override onOpen(_previous: number, { bid, delay }: Pick<SC10217, 'bid' | 'delay'>): void {
    const { chosen, others } = bossesBeside(bid);
    const round = gameUtil.randomSort(others, 1);
    const side = Array.from({ length: ROUNDS }, () => round).flat();
    this._listData = [...side, ...(chosen ? [chosen] : []), ...side];
    this.landing = chosen ? side.length : -1;
    this.opacityUseSec = Math.floor(delay - ServerTime.now) > 1 ? 1 : 0;
    this.run();
  }

  /** Fills the places that are in view. */
  override update(): void {
    const middle = Math.round(-this.listView.x / CELL);
    for (let offset = 0; offset < CELLS; offset++) this.fill(middle + offset - (CELLS - 1) / 2);
  }

  viewClose(): void {
    tween(this.node)
      .to(this.opacityUseSec, { opacity: 0 })
      .call(() => {
        this.close();
        const map = assetsMgr.getMapNode();
        if (map) map.node.z = UILayer.Fight;
      })
      .start();
  }

  private fill(place: number): void {
    const slot = ((place % CELLS) + CELLS) % CELLS;
    this.cells[slot] ??= copyCell(this.template).getComponent(RandomBossItem) as RandomBossItem;
    const cell = this.cells[slot];
    const boss = this._listData[place];
    cell.node.active = !!boss;
    cell.node.x = place * CELL;
    if (boss) cell.readData(boss);
  }

  private run(): void {
    const { listView, node } = this;
    const last = this._listData.length - 1;
    listView.x = 0;
    tween(listView)
      .to(RUN_SECONDS, { x: (-last / 2) * CELL }, 'cubicOut')
      .start();
    node.opacity = 0;
    tween(node)
      .to(1.5, { opacity: 255 }, 'sineOut')
      .call(() => this.land())
      .wait(0.5)
      .call(() => this.viewClose())
      .start();
  }

  private land(): void {
    if (this.landing >= 0) this.cells[this.landing % CELLS]?.showNameBg();
  }
}

register({ RandomBossUIView });
