/*
 * Collects the rewards that the game offers outside of battles. Most functions ask the server for
 * a list, pick the entries whose status marks them as ready, and send one request for each. A few
 * rely instead on the latest message the client has already received. Nothing is remembered
 * between calls, so they can be repeated at any time.
 */
import { type Client, isDone } from './Client';

/** The value for a claimable reward in everything except the tasks. */
const CLAIMABLE = 1;
const RETURNED = 3;
const ON_OFFER = 1;

export function mainTasks(client: Client): void {
  // Each round reads the latest task message again, so a newly announced task is claimed too. A
  // refusal or a missing answer ends the loop, which would otherwise repeat the same request.
  for (;;) {
    const { task_id = 0, status } = client.last(16202) ?? {};
    if (status !== CLAIMABLE || !isDone(client.ask(16201, { task_id }))) return;
  }
}

export function dailyTasks(client: Client): void {
  const READY = 0;
  const today = client.ask(13000);
  for (const { id, status } of today?.tasks ?? []) if (status === READY) client.ask(13001, { id });
  // The list dates from before the tasks above were claimed. Refusals are ignored.
  for (const id of today?.id_list ?? []) {
    if (!today?.score_list.includes(id)) client.ask(13002, { id });
  }
}

export function medalPass(client: Client): void {
  // Sends no request for the list, so nothing happens until the server has sent one.
  for (const { lev, gain } of client.last(16301)?.medal_list ?? []) {
    for (const { privilege, status } of gain) {
      if (status === CLAIMABLE) client.ask(16302, { privilege, lev });
    }
  }
}

export function road(client: Client): void {
  const lanes = client.ask(10600)?.alllist.flatMap(({ gain }) => gain) ?? [];
  for (const { id, status } of lanes) if (status === CLAIMABLE) client.ask(10601, { id });
}

export function growthFund(client: Client): void {
  const fund = client.ask(11500);
  // The statuses were fetched before any claim, so a day that becomes claimable through its
  // targets has to wait for the next call.
  for (const { day, status, target } of fund?.growth_fund ?? []) {
    const open = target.filter((each) => each.status === CLAIMABLE);
    for (const { id } of open) client.ask(11501, { id });
    if (status === CLAIMABLE) client.ask(11502, { day });
  }
  for (const { id, status } of fund?.big ?? []) if (status === CLAIMABLE) client.ask(11505, { id });
}

export function loginDays(client: Client): void {
  for (const { day_id: day, is_reward } of client.ask(12400)?.day_info.list ?? []) {
    if (is_reward === CLAIMABLE) client.ask(12401, { day, day_reward: 1 });
  }
}

export function mails(client: Client): void {
  const gifts = client
    .ask(11000)
    ?.mails.filter(({ attach, get_time }) => attach.bid_num.length > 0 && get_time === 0);
  if (gifts?.length) client.ask(11007, { ids: gifts.map(({ id }) => ({ id })) });
}

export function wheel(client: Client): void {
  // A missing answer also ends here, since undefined isn't 0.
  if (client.ask(13300)?.menu.draw_times !== 0) return;
  client.ask(13301, { type: 0 });
  client.ask(13302);
}

/** Sends out all suitable plants, one per place. */
export function expeditions(client: Client): void {
  const missions = client.ask(12500)?.plant_info.list ?? [];
  for (const { task_id, task_state } of missions) {
    if (task_state === RETURNED) client.ask(12502, { task_id, reward_type: 1 });
  }
  // Plants already listed for a mission are taken, including those of missions collected just
  // above.
  const busy = new Set(missions.flatMap(({ plant_list }) => plant_list));
  for (const { task_id, task_state, pos_list } of missions) {
    if (task_state !== ON_OFFER) continue;
    // Places are filled in order, and one without a free plant is left out. If the first place
    // suits plants 5 and 8 and the second only 5, the first takes 5 and the list sent is just 5.
    const plant_list = pos_list.flatMap(({ plant }) => {
      const free = plant.find((each) => !busy.has(each));
      if (free) busy.add(free);
      return free ?? [];
    });
    client.ask(12501, { task_id, plant_list });
  }
}

export function payersGifts(client: Client): void {
  const READY = 2;
  for (const { reward_id, acidlist } of client.ask(10690)?.datas ?? []) {
    for (const { day_id, status } of acidlist) {
      if (status === READY) client.ask(10691, { reward_id, type: day_id });
    }
  }
}

/** The cards from co-op battles open a few chests a day. */
export function cardChests(client: Client): void {
  // Repeats the request until the server refuses it or doesn't answer.
  while (isDone(client.ask(10806)));
}
