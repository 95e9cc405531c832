import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Code } from '../../../server/Code';
import { GameServer } from '../../../server/GameServer';
import { openStore } from '../../../server/store/openStore';
import { ShopType } from '../../../src/dataEnum/ShopEnum';
import {
  CS10302,
  CS10700,
  CS10701,
  type Message,
  type SC10302,
  SC10701,
} from '../../../src/proto/ProtoMessages';
import { ServerClock } from '../../game/ServerClock';
import { StartedServer } from '../../server/StartedServer';

/** A small pile of gold and what it costs, and the smallest pile of diamonds, doubled for the first time. */
const [GOLD, COST, DIAMONDS] = [1500, 60, 60];

const place = mkdtempSync(join(tmpdir(), 'buyers-'));
let server: StartedServer;

/** Somebody to whom the shops are open. */
async function prepare(account: string): Promise<void> {
  const store = openStore(place);
  const game = new GameServer(new ServerClock(), undefined, store);
  const { id } = game.accounts.admit(account);
  Object.assign(game.accounts.player(id)?.assets ?? {}, { diamond: 1000, max_score: 1500 });
  await game.records.save();
  await store.close();
}

beforeAll(async () => {
  await prepare('Rose');
  server = await StartedServer.start(place);
});

afterAll(async () => {
  await server.kill();
  rmSync(place, { recursive: true });
});

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Pays for diamonds. Whether they came is unknown if the server ends meanwhile. */
async function order(account: string, number: number): Promise<boolean | undefined> {
  const attach = {
    ...{ account, role_id: account, product_id: 'diamonds1', rand_charge_id: '0' },
    order_id: `${account}-${number}`,
  };
  const body = JSON.stringify({ price: 600, attach: JSON.stringify(attach) });
  try {
    const answer = await server.fetch('/order', { method: 'POST', body });
    return (await answer.json()).success === 1;
  } catch {
    return undefined;
  }
}

const isAnswered = (messages: readonly Message[]) =>
  messages.some((message) => message instanceof SC10701 && message.code === Code.BOUGHT);

test('whenever the server is killed, a purchase was paid and came, or neither, and an order comes once', async () => {
  let { player, id, ticket } = await server.login('Rose');
  const assets = async () => {
    const { asset } = await player.ask<SC10302>(new CS10302(), 10302);
    return [asset.gold, asset.diamond] as const;
  };
  for (const [round, ms] of [0, 3, 6, 20].entries()) {
    const [gold, diamonds] = await assets();
    await player.ask(CS10700.of({ shop_id: ShopType.Gold }), 10700);
    player.send(CS10701.of({ shop_id: ShopType.Gold, index: 1, num: 1 }));
    const ordered = order(id, round);
    await wait(ms);
    await server.kill();
    const wasSeen = [isAnswered(player.messages), await ordered];

    server = await StartedServer.start(place);
    player = await server.resume(id, ticket);
    const [goldAfter, diamondsAfter] = await assets();
    const hasBought = goldAfter === gold + GOLD;
    expect([gold, gold + GOLD]).toContain(goldAfter);
    const paid = hasBought ? COST : 0;
    const more = (round === 0 ? 2 : 1) * DIAMONDS;
    expect([0, more]).toContain(diamondsAfter - diamonds + paid);
    // What the player has seen stays.
    if (wasSeen[0]) expect(hasBought).toBe(true);
    if (wasSeen[1]) expect(diamondsAfter).toBe(diamonds - paid + more);
    // The client gives the order again until it hears of it.
    expect(await order(id, round)).toBe(true);
    expect(await order(id, round)).toBe(true);
    expect(await assets()).toEqual([goldAfter, diamonds - paid + more]);
  }
});
