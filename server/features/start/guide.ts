import { GuideEData } from '../../../assets/data/guide';
import type { MatchType } from '../../../src/proto/codes';
import { SC10327, SC11300 } from '../../../src/proto/ProtoMessages';
import { lobbyOf } from '../../battle/Lobby';
import { pass, passedOf } from '../../battle/progress';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give, type Rewards } from '../../rewards';

/** The step for players from before the tutorial existed. */
const BEFORE = 1;
/** More steps than the tutorial has: a client that names more isn't playing it. */
const MOST_STEPS = 1000;
/** For ids such as 103 for chapter 1, step 3. */
const PER_CHAPTER = 100;
/** For the last of the tutorial's battles. */
const GIFT: Rewards = [[10301, 2]];

const battles = (GuideEData.MainEData ?? []).flatMap(({ dung }) => dung ?? []);
const allSteps = Object.values(GuideEData.chapterEData ?? {}).flatMap(({ id, steps }) =>
  Object.keys(steps).map((key) => id * PER_CHAPTER + Number(key)),
);

const stepsOf = kept('tutorial', () => new Set<number>());
const giftOf = kept('tutorialGift', () => ({ given: false }));

const isPassed = (player: Player, { id, type }: { id: number; type: number }) =>
  (passedOf(player).get(type) ?? 0) >= id;

function giveGift(player: Player): void {
  const gift = giftOf(player);
  if (gift.given) return;
  gift.given = true;
  give(player, GIFT);
}

/** Marks everything as completed, whatever the player has seen of it. */
function finish(player: Player): void {
  const steps = stepsOf(player);
  for (const step of allSteps) steps.add(step);
  for (const { id, type } of battles) pass(player, type, id);
}

function tellDungeons(player: Player): void {
  const list = [...passedOf(player)].map(([type, val]) => ({ type, val }));
  player.send(SC10327.of({ list }));
}

/** The tutorial's battles are fought one after the other, each until it is won. */
const lesson = (type: MatchType) => ({
  faultOf(player: Player) {
    const next = battles.find((battle) => !isPassed(player, battle));
    return next?.type === type ? undefined : Code.NOT_OPEN;
  },
});

/** The steps that the player has seen, and the dungeons passed. */
export const guide: Feature = {
  enter(player) {
    const steps = stepsOf(player);
    const isTaught = steps.size === 0 ? player.server.trial.isTaught : steps.has(BEFORE);
    if (isTaught) {
      steps.delete(BEFORE);
      giftOf(player).given = true;
      finish(player);
    }
    tellDungeons(player);
    player.send(SC11300.of({ ids: [...steps].map((id) => ({ id })) }));
  },

  fights: Object.fromEntries(battles.map(({ type }) => [type, lesson(type)])),

  hears(player, deed) {
    const isLast = deed.kind === 'battle' && deed.type === battles.at(-1)?.type;
    if (isLast && deed.won) giveGift(player);
  },

  requests: {
    11300(player, { id }) {
      const steps = stepsOf(player);
      if (id > BEFORE && steps.size < MOST_STEPS) steps.add(id);
    },

    /** The player skips the tutorial, including a battle in progress. */
    11314(player) {
      lobbyOf(player.server).skip(player);
      finish(player);
      giveGift(player);
      tellDungeons(player);
    },
  },
};
