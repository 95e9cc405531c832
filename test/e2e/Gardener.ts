import { MapType } from '../../src/fight/enums';
import type { LevRole } from '../../src/fight/roles/LevRole';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import type { PagePlayer } from '../../tools/PagePlayer';
import { Hand, type Spot } from './Hand';

interface Unit extends Spot {
  readonly kind: number;
  readonly level: number;
}

/** The plants or own cards on the map, as known to the component on their nodes. */
const readUnits = ([map, type, side]: readonly [string, string, MapType]): Unit[] =>
  window.game.find(`${map}/fighterNode`).children.flatMap((node) => {
    const data = node.getComponent<PlayRole | LevRole>(type)?.getData();
    if (data?.getMapType() !== side) return [];
    return [{ kind: data.getBid(), level: data.lev, ...window.game.place(node) }];
  });

const stands = (map: string) => {
  try {
    return window.game.find(map).live;
  } catch {
    return false;
  }
};

/** Fights battles with a finger. */
export class Gardener {
  constructor(
    readonly player: PagePlayer,
    /** The prefab of the battle's map. */
    private readonly map: string,
    readonly hand = new Hand(player.page),
  ) {}

  async untilMap(): Promise<void> {
    await this.player.page.waitForFunction(stands, this.map);
  }

  /** The plants on a side's cells. */
  plants(areOwn = true): Promise<Unit[]> {
    return this.read('PlayRole', areOwn ? MapType.MAP_SELF : MapType.MAP_TARGET);
  }

  /** The player's own deck. */
  cards(): Promise<Unit[]> {
    return this.read('LevRole', MapType.MAP_SELF);
  }

  /** Calls a new plant, if there is enough energy. */
  call(): Promise<void> {
    return this.hand.tap(`${this.map}/callButton`);
  }

  /** Drags one of two equal plants onto the other. Returns false if there are none. */
  async merge(): Promise<boolean> {
    const plants = await this.plants();
    for (const [i, from] of plants.entries()) {
      const fits = ({ kind, level }: Unit) => kind === from.kind && level === from.level;
      const to = plants.slice(i + 1).find(fits);
      if (!to) continue;
      await this.hand.drag(from, to);
      return true;
    }
    return false;
  }

  private read(type: string, side: MapType): Promise<Unit[]> {
    return this.player.page.evaluate(readUnits, [this.map, type, side] as const);
  }
}
