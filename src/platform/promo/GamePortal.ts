import { type Frame, log } from '../../../engine';
import { loadIcon } from './loadIcon';
import { type BoxEntry, type PortalIcon, promoMgr } from './promoMgr';

/** The icon of an advertised game, once it is loaded. */
interface PromoIcon extends PortalIcon {
  spriteFrame?: Frame;
}

/** What the widgets show: a game in a box. */
export interface PromoEntry {
  /** None for a game that the service has not announced at the start. */
  readonly base: PromoIcon | undefined;
  readonly box: BoxEntry;
  /** The box that was asked for. */
  readonly jumpBid: string;
  /** This game's own id at the service. */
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

  /** Nobody is called when there is nothing to show. */
  getPromo(bid: string, done?: (entries: PromoEntry[]) => void): void {
    promoMgr.getBox(bid, (_error, groups) => {
      const entries = groups?.flat().map((box) => {
        const base = this.icons.find(({ mid }) => mid === box.mid);
        return { base, box, jumpBid: bid, mainBid: this.gid };
      });
      if (entries) done?.(entries);
    });
  }

  /** The player has gone to the game of the entry, or couldn't. */
  left({ box, jumpBid }: PromoEntry, failed = false): void {
    promoMgr.navTo(this.gid, jumpBid, box.mid, failed);
  }

  /** One after the other, so that the game's own files come first. */
  private loadIcons([icon, ...others]: readonly PromoIcon[]): void {
    if (!icon) return;
    loadIcon(icon.iconUrl, (frame) => {
      if (frame) icon.spriteFrame = frame;
      this.loadIcons(others);
    });
  }
}
