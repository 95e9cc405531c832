/*
 * Puts two players into one garden, sends both into the same battle and compares what their pages
 * show. The second half reloads Rose's page in mid-battle and checks that she can still act there.
 */
import { expect, test } from 'vitest';
import { Gardener } from './Gardener';
import { enter, openGarden } from './garden';

test.each([
  ['against each other', 'MapPVP', 'fightNode'],
  ['together', 'MapPVE', 'teamNode'],
])('two pages fight %s; one reloads, and returns to the battle', async (_how, map, way) => {
  const garden = await openGarden({ trophies: 100, lives: 9 });
  const rose = new Gardener(await enter(garden, 'Rose'), map);
  const basil = new Gardener(await enter(garden, 'Basil'), map);
  const both = [rose, basil];
  await Promise.all(both.map(({ hand }) => hand.tap(`FightMain/${way}/startBtn`)));
  await Promise.all(both.map((gardener) => gardener.untilMap()));

  /** How many plants Rose and Basil have, if both pages agree. */
  const agreed = async () => {
    // Each player's own plants are paired with what the other page shows of them. Kinds are sorted
    // below, so their order doesn't matter.
    const sides = [rose.plants(), basil.plants(false), basil.plants(), rose.plants(false)];
    const kinds = (await Promise.all(sides)).map((all) => all.map(({ kind }) => kind).sort());
    const [own, seen, other, otherSeen] = kinds.map(String);
    // While the pages differ the answer is null, which none of the polls below accepts.
    return own === seen && other === otherSeen ? [kinds[0]?.length, kinds[2]?.length] : null;
  };
  await Promise.all(both.map((gardener) => gardener.call()));
  await expect.poll(agreed).toEqual([1, 1]);

  await rose.player.page.reload();
  await rose.player.login();
  await rose.untilMap();
  await expect.poll(agreed).not.toBeNull();
  // Counted after the return, so that a further call has to raise it.
  const [before = 0] = (await agreed()) ?? [];
  await rose.call();
  await expect.poll(async () => (await agreed())?.[0]).toBeGreaterThan(before);
});
