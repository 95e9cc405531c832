import { type Frame, log } from '../../../engine';
import { loadIcon } from './loadIcon';
import { type BoxEntry, type PortalIcon, promoMgr } from './promoMgr';

/** The icon of an advertised game, once it has loaded. */
interface PromoIcon extends PortalIcon {
  spriteFrame?: Frame;
}

/** An entry shown by the widgets: one game in a box. */
export interface PromoEntry {
  /** Undefined if the service didn't announce the game at start-up. */
  readonly base: PromoIcon | undefined;
  readonly box: BoxEntry;
  /** The box that was requested. */
  readonly jumpBid: string;
  /** This game's own id on the service. */
  readonly mainBid: string;
}

/** The games that the promotion service advertises in this one. */
export class GamePortal {
  private icons: readonly PromoIcon[] = [];
  private gid = '';

  open(gid: string, query: string | undefined): void {
    log.info('----------start_init_game_portal-----------------');
    this.gid = gid;
    promoMgr.init(gid, query, (error, icons) => {
      if (error) log.warn('No game portal', gid, query, error);
      this.icons = icons ?? [];
      this.loadIcons(this.icons);
    });
  }

  /** `done` isn't called if there is nothing to show. */
  getPromo(bid: string, done?: (entries: PromoEntry[]) => void): void {
    promoMgr.getBox(bid, (_error, groups) => {
      const entries = groups?.flat().map((box) => {
        const base = this.icons.find(({ mid }) => mid === box.mid);
        return { base, box, jumpBid: bid, mainBid: this.gid };
      });
      if (entries) done?.(entries);
    });
  }

  /** Reports that the player has switched to the entry's game, or that this failed. */
  left({ box, jumpBid }: PromoEntry, failed = false): void {
    promoMgr.navTo(this.gid, jumpBid, box.mid, failed);
  }

  /** One at a time, so that the game's own files have priority. */
  private loadIcons([icon, ...others]: readonly PromoIcon[]): void {
    if (!icon) return;
    loadIcon(icon.iconUrl, (frame) => {
      if (frame) icon.spriteFrame = frame;
      this.loadIcons(others);
    });
  }
}
