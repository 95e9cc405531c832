/*
 * Fills one player's block on a result screen and keeps its gold count current afterwards.
 * `setArgs` writes the texts, picks the visible stats and leaves the plant cards to a later
 * callback. Gold that arrives after that goes through `awaitGold`, which uncovers the icon, and
 * `addGold`, which counts on from the kept `amount`, so `setArgs` has to come first. `unuse` hides
 * the outcome effect and the cards, but keeps the cards for the next showing.
 */
import { Component, type Frame, Label, Layout, register, Sprite, tween } from '../../../../engine';
import { assetsMgr, BattleEffect, MapType } from '../../../fight';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { RollNumber } from '../../../ui/components/RollNumber';
import { gameUtil } from '../../../util/gameUtil';
import { PlantItem } from '../../garden/plant/PlantItem';
import { countsDamage } from './countsDamage';
import { type Amount, type EndRole, signed, sumOf } from './EndRole';
import { FighterHead } from './FighterHead';
import { fighterOf } from './fighterOf';
import { ResultCrown } from './ResultCrown';

/** Where the effects play: for a victory above the title, for a defeat at its left end. */
const [ABOVE, BESIDE] = [
  { x: 0, y: 108 },
  { x: -190, y: 76 },
];
const ROLL_SECONDS = 1.4;
const [WON, LOST] = ['#3f8a22', '#c0392b'];
/** Loads after the rest of the result. */
const CARDS_PRIORITY = 50;

/**
 * Equal codes aren't merged here, so a reader has to go through the whole list to get a sum.
 */
const gainsOf = ({ normal, combo, ads }: EndRole) => [...normal, ...combo, ...ads];

/** A player on a result screen: who they are, how good, and the plants they fought with. */
export class PVPPanelItem extends Component {
  static override readonly stored: readonly string[] = ['mapType'];

  /**
   * Decides whose character and plants appear: `setArgs` and `setRoles` look both up by this side,
   * not by the record.
   */
  mapType: MapType = MapType.MAP_SELF;
  readonly body = this.bind('body');
  readonly crown = this.bind('crown', ResultCrown);
  readonly resultSprite = this.bind('resultSprite', Sprite);
  readonly resultBgSprite = this.bind('resultBgSprite', Sprite);
  readonly titleLabel = this.bind('titleLabel', Label);
  private readonly bgSprite = this.bind('bgSprite', Sprite);
  private readonly head = this.bind('head', FighterHead);
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly resultLabel = this.bind('resultLabel', Label);
  private readonly gainLabel = this.bind('gainLabel', Label);
  private readonly fightLabel = this.bind('fightLabel', Label);
  private readonly bossBoxLabel = this.bind('bossBoxLabel', Label);
  private readonly damageLabel = this.bind('damageLabel', Label);
  private readonly stats = this.bind('stats', Layout);
  private readonly gold = this.bind('stats/gold');
  private readonly goldLabel = this.bind('goldLabel', Label);
  private readonly itemNode = this.bind('itemNode');
  private readonly outcome = this.bind('outcome');
  /**
   * Cards by position, created when first needed and then reused.
   */
  private readonly _items: PlantItem[] = [];
  /**
   * The gold counted so far, which may be ahead of the label while a roll is running.
   */
  private amount = 0;

  /** `tellsGold`: the result shows the battle's gold nowhere else. */
  setArgs(record: EndRole, frame: Frame | null = null, tellsGold = false): void {
    this.amount = tellsGold ? sumOf(gainsOf(record), AssetVOCodeType.GOLD) : 0;
    const medals = this.getBossBoxNum(record.normal);
    const isForDamage = countsDamage();
    // The keys are the names of the nodes under `stats`. The rate needs at least one win or loss,
    // as a share of no battles means nothing, and `medals` is compared as text because
    // `getBossBoxNum` returns a string.
    this.showStats({
      score: !isForDamage,
      damage: isForDamage,
      rate: !isForDamage && record.win + record.loss > 0,
      medals: medals !== '0',
      gold: this.amount > 0,
    });
    this.goldLabel.text = signed(this.amount);
    this.damageLabel.text = gameUtil.grouped(record.score);
    const character = assetsMgr.getCharacterData(this.mapType);
    // Without character data the head, name, rate, medals, trophies and cards keep what they last
    // showed, while the stats above and the frame below are still updated.
    if (character) {
      const { win, loss } = record;
      this.head.show(this.mapType);
      this.nameLabel.text = character.name || 'Plant';
      this.fightLabel.text = gameUtil.percent(win, win + loss);
      this.bossBoxLabel.text = medals;
      this.showScore(record);
      gameUtil.addPriorityLaterCallback(CARDS_PRIORITY, this.setRoles, this);
    }
    this.bgSprite.frame = frame;
  }

  setRoles(): void {
    // Without a fighter the list is empty and no card is touched. Cards past the end of the list
    // aren't hidden here: after five plants, a showing with three relies on `unuse` to have hidden
    // the last two.
    for (const [i, { bid, evo }] of (fighterOf(this.mapType)?.base_plants ?? []).entries()) {
      const item = this._items[i] ?? PlantItem.create(this.itemNode);
      this._items[i] = item;
      item.node.scale = 0.65;
      item.node.active = true;
      item.num.node.active = false;
      item.bindArgs({ bid, evolved: evo > 0 }, false);
      item.setType(true);
    }
  }

  /** Makes room for gold that is about to fly in, and returns its icon. */
  awaitGold(): Sprite | null {
    // `setArgs` hides this stat while the amount is 0, so it may have to appear first. The layout
    // is then updated at once, because the caller needs the icon at its new place.
    this.gold.active = true;
    this.stats.updateNow();
    return this.gold.child('icon')?.getComponent(Sprite) ?? null;
  }

  /** Adds gold and rolls the count up to the new amount. */
  addGold(value: number): void {
    // Takes the amount from before the addition as the start of the roll: with 50 and a value of
    // 20, it runs from 50 to 70. Another call during the roll would start at 70, whatever the
    // label shows by then.
    const { goldLabel: label, amount } = this;
    this.amount += value;
    const roll = label.getComponent(RollNumber);
    // Set before the roll starts, so that its steps are written in the same signed form as in
    // `setArgs`.
    roll?.setProgressCallback((now) => {
      label.text = signed(now);
    });
    roll?.setValue(amount, this.amount);
    tween(label.node).to(0.12, { scale: 1.3 }, 'sineOut').to(0.2, { scale: 1 }, 'sineIn').start();
  }

  /** Plays over the title once the block has settled. */
  showOutcome(won: boolean): void {
    // These battles are measured by damage, so neither effect applies.
    if (countsDamage()) return;
    this.outcome.active = true;
    this.outcome.setPosition(won ? ABOVE.x : BESIDE.x, won ? ABOVE.y : BESIDE.y);
    const effect = won ? BattleEffect.VICTORY : BattleEffect.DEFEAT;
    assetsMgr.playAnimByNode(effect, this.outcome);
  }

  getBossBoxNum(amounts: readonly Amount[]): string {
    // Takes the first match only, without adding up further ones. No medal gives '0', the text by
    // which `setArgs` hides the stat.
    return String(amounts.find(({ code }) => code === AssetVOCodeType.BOSS_MEDAL)?.value ?? 0);
  }

  unuse(): void {
    this.outcome.active = false;
    for (const { node } of this._items) node.active = false;
  }

  /** Shows stats by name; those not listed stay visible. */
  private showStats(shown: Readonly<Record<string, boolean>>): void {
    // A renamed child no longer matches its key and would then stay visible in every battle.
    for (const stat of this.stats.node.children) stat.active = shown[stat.name] ?? true;
  }

  /** Rolls the trophies to their new value. */
  private showScore(record: EndRole): void {
    const { score } = record;
    // The record holds the score after the battle, so the roll starts at the score minus the gain:
    // 1200 with a gain of 30 rolls from 1170, and with a gain of -20 from 1220. A gain of 0 leaves
    // the gain label empty and takes no time.
    const gain = sumOf(gainsOf(record), AssetVOCodeType.SCORE);
    this.gainLabel.text = gain === 0 ? '' : signed(gain);
    this.gainLabel.node.color = gain < 0 ? LOST : WON;
    this.resultLabel
      .getComponent(RollNumber)
      ?.setValue(score - gain, score, null, gain === 0 ? 0 : ROLL_SECONDS);
  }
}

register({ PVPPanelItem });
