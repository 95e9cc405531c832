/*
 * Splits a battle map between two panels, one for each player. While the base class prepares the
 * map, initMapFight readies the panels and builds each side's path, before reuseSub and buildBg
 * run. Pictures load asynchronously, so extBgUrl also tells whether a picture that arrives is
 * still wanted. unuse clears this state for the pool and ends with the base class's own clean-up.
 */
import { Label, Sprite } from '../../../engine';
import { resLoader } from '../../core/resLoader';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { HelpNote } from '../ui/HelpNote';
import { EmojiTalk } from './EmojiTalk';
import { MapBaseNode } from './MapBaseNode';
import { MapGridTypeNode } from './MapGridTypeNode';

/** A map for two players. */
export class MapDuoNode extends MapBaseNode {
  /** The player's side first. */
  readonly typeMaps = [
    this.bind('selfPanel', MapGridTypeNode),
    this.bind('targetPanel', MapGridTypeNode),
  ];
  protected readonly targetNameLabel = this.bind('targetNameLabel', Label);
  private readonly mapExtSprite = this.bind('mapExtSprite', Sprite);
  private readonly talk = this.bind('emojiTalk', EmojiTalk);
  readonly helpNote = this.bind('helpNote', HelpNote);
  extBgUrl: string | null = null;

  /**
   * Sides count from 1, so side 1 gives the first panel. A number without a panel gives null,
   * which noticeRefresh skips.
   */
  override getTypeNode(side: MapType): MapGridTypeNode | null {
    return this.typeMaps[side - 1] ?? null;
  }

  override showHelp(): void {
    this.afterBanner(() => this.helpNote.show());
  }

  /**
   * The note must not stay up together with a banner. If `seconds` is left out, undefined is
   * passed on and the base method's default of 1.3 applies.
   */
  override showTips(text: string, seconds?: number): void {
    this.helpNote.hide();
    super.showTips(text, seconds);
  }

  override setExtBgUrl(path: string): void {
    this.extBgUrl = path;
  }

  override buildBg(): void {
    const { extBgUrl: url, mapExtSprite: sprite } = this;
    if (url && !sprite.frame) {
      resLoader.loadRes(url, 'frame', (_error, frame) => {
        // A late picture is dropped if the map has returned to the pool or been given another path
        // since.
        if (!frame || this.extBgUrl !== url) return;
        sprite.frame = frame;
        assetsMgr.getMapNodeScale(sprite.node, MapType.MAP_SELF);
      });
    }
    for (const panel of this.typeMaps) panel.buildBg();
  }

  override clearMonsterFlags(): void {
    for (const panel of this.typeMaps) panel.clearMonsterFlags();
  }

  override initMapFight(): void {
    for (const panel of this.typeMaps) {
      panel.reuse();
      const path = assetsMgr.getMap(panel.getUseMapType(), 0, true);
      for (const node of panel.getPathNodes()) {
        // The points are converted to fighterNode's coordinates and added in the order of the
        // nodes; the path is built after the last one.
        path?.addPathVec(this.fighterNode.fromWorld(node.toWorld()));
      }
      path?.build(assetsMgr.checkIsTeam());
    }
  }

  override reuseSub(): void {
    this.talk.open();
    this.helpNote.hide();
  }

  override onRefreshAll(): void {
    super.onRefreshAll();
    const other = assetsMgr.getCharacterData(MapType.MAP_TARGET);
    if (other) this.targetNameLabel.text = other.name;
  }

  override unuse(): void {
    this.talk.close();
    for (const panel of this.typeMaps) panel.unuse();
    // buildBg skips a sprite that still has a frame, so a leftover one would be shown in the next
    // battle.
    this.extBgUrl = this.mapExtSprite.frame = this.bossFlagSprite.frame = null;
    super.unuse();
  }
}
