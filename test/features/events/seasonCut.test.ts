/*
 * Breaks the connection at many points of a claim and expects that the claim still succeeds once.
 * A helper plays rounds; each round gets goals, made of a check on the client's state and an
 * action that asks for it. The checks read the client's models, so a claim that the server knows
 * but the client doesn't is noticed too. The setup makes the player rich, delivers the medal pass
 * and slows the network.
 */
import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { type Deed, did } from '../../../server/deeds';
import { deliver } from '../../../server/features/market/charge';
import { MatchType } from '../../../src/proto/codes';
import { cutRounds } from '../../game/cutRounds';
import { Game } from '../../game/Game';

const DAY = 86_400_000;
const CLAIMED = 2;
const GOLD = 2;
/** The top level of the medal pass. */
const TOP = 40;
/**
 * The type is left out, since each deed below adds its own.
 */
const battle = { kind: 'battle', won: true, rounds: 3, bosses: 2, score: 0, others: [] } as const;

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
  gain(game.player, { score: 9000, diamond: 1e6 });
  // Otherwise the upper levels would have to wait for their days.
  deliver(game.player, { product: 'medalPass', pack: 0, price: 6800 });
  game.step(3000);
  game.modules.BossBoxController.send16300();
  game.step(300);
  // Comes last, so the setup runs without the delay.
  game.network.sockets.latency = 20;
});

/** Spins once, and waits until the wheel has stopped and the answer is here. */
function spin({ modules }: Game): void {
  const { DialModel, UIID, uiManager } = modules;
  // Read before the step: a wheel that stopped during it isn't tapped at once, as its answer may
  // still be under way.
  const wasTurning = DialModel.getWinning();
  game.step(100);
  if (DialModel.getDialCnt() > 0) uiManager.close(UIID.UIDial);
  else if (!wasTurning) game.tap('DialView/dialBtn');
}

test("wherever the connection breaks, the season's rewards and levels are given once, and the client knows it", () => {
  const { BossBoxController, BossBoxModel, IntegralController, IntegralModel } = game.modules;
  const games = cutRounds(game, (round) => {
    const step = () => IntegralModel.getAwardArr()[round]?.gain[0];
    // Fixed for the round: read later, the goal would move up as soon as the level is bought. At
    // the top it is the level already reached.
    const level = Math.min(BossBoxModel.progress.level + 1, TOP);
    // Walks through both lanes of a level in turn: round 5 gives level 3 and lane 1, round 6 level
    // 3 and lane 0.
    const [half, side] = [Math.ceil(round / 2), round % 2];
    const lane = () => BossBoxModel.getBossBoxByScore(half)?.gain[side];
    return [
      {
        isThere: () => BossBoxModel.progress.level === level,
        want: () => BossBoxController.send16303(level),
      },
      {
        isThere: () => step()?.status === CLAIMED,
        want: () => IntegralController.send10601(step()?.id ?? 0),
      },
      {
        isThere: () => lane()?.status === CLAIMED,
        want: () => BossBoxController.send16302(side, half),
      },
    ];
  });
  expect(games).toBeGreaterThan(20);
});

test('wherever the connection breaks, targets of the growth fund pay once, and the client knows it', () => {
  const { GrowthFundClr, GrowthFundModel } = game.modules;
  const deeds: Deed[] = [
    { ...battle, type: MatchType.BATTLE_TYPE_COORDINATION },
    { ...battle, type: MatchType.BATTLE_TYPE_AGAINST },
    { kind: 'chest', chest: 1 },
    { kind: 'plantLevel', plant: 1, level: 2 },
  ];
  for (let i = 0; i < 60; i++) for (const deed of deeds) did(game.player, deed);
  game.pass(10 * DAY);
  game.step(15_000);
  const targets = [...GrowthFundModel.targets.values()];
  const gold = () => game.player.assets.gold;
  // Grows by the gold rewards alone, and is compared at the start of the next round: a lost or
  // doubled payment shows there.
  let expected = gold();
  const games = cutRounds(game, (round) => {
    expect(gold(), `after round ${round - 1}`).toBe(expected);
    const target = targets[round];
    const [reward] = target?.item ?? [];
    if (reward?.item_bid === GOLD) expected += reward.num;
    return [
      {
        isThere: () => GrowthFundModel.getTarget(target?.id ?? 0)?.status === CLAIMED,
        want: () => GrowthFundClr.send11501(target?.id ?? 0),
      },
    ];
  });
  expect(games).toBeGreaterThan(10);
});

test('wherever the connection breaks, each spin and each daily gift is given once, and the client knows it', () => {
  const { DailyWelfareController, DailyWelfareModel, DialController, DialModel, UIID, uiManager } =
    game.modules;
  // Both goals wait for a count of 1, so the counters have to be back at zero and fetched again
  // before another round.
  const newDay = () => {
    game.pass(DAY);
    game.step(15_000);
    DailyWelfareController.send11304();
    DialController.send13300();
    game.step(1000);
  };
  const games = cutRounds(
    game,
    () => [
      { isThere: () => DialModel.getDialCnt() === 1, want: () => uiManager.open(UIID.UIDial) },
      {
        isThere: () => DailyWelfareModel.getGoldTimes() === 1,
        want: () => DailyWelfareController.send11305(1),
      },
    ],
    newDay,
    { UIDial: spin },
  );
  expect(games).toBeGreaterThan(20);
});
