/*
 * Takes mails through their life: arriving, being read, having gifts claimed, expiring and being
 * deleted. Tests tap through the mail window or send the requests directly, then compare the rows,
 * the unread badge and the player's assets on the server. The starting player has three mails,
 * which have the ids 1 to 3 and are listed newest first, so row 0 is not mail 1. Two tests disturb
 * the exchange itself, by replacing the list under the open window and by cutting the connection
 * in place of an answer.
 */
import { beforeEach, expect, test } from 'vitest';
import { sendMail } from '../../../server/features/main/email';
import { PushEvent } from '../../../src/features/gains/push/PushEvent';
import { Game } from '../../game/Game';

let game: Game;
beforeEach(async () => {
  game = await Game.enterAnew(game);
});

/**
 * A hidden badge reads as an empty text, so a stale number in it is not mistaken for a count.
 */
const badge = () => {
  const node = game.find('Main/topMenu/RedPoint');
  return node.active ? game.text('Main/topMenu/RedPoint') : '';
};

function openMails(): void {
  game.tap('Main/topMenu');
  game.untilOpen('UIApplyBtnList');
  game.tap('ApplyBtnNode/mailBtn');
  game.untilOpen('UIEmail');
}

/**
 * Hidden children are skipped; the order is that on screen, with the opened mail's text as a row
 * of its own.
 */
const rows = () =>
  game.find('EmailView/scrollView/content').children.flatMap(({ name, active }) => {
    return active ? [name] : [];
  });
const assets = () => {
  const { gold, diamond, friend_value } = game.player.assets;
  return [gold, diamond, friend_value];
};
/**
 * Reads the counters on screen, which lag behind the server's assets while a gift is still flying.
 */
const shown = () => ['gold', 'diamond'].map((name) => game.count(`Main/${name}/num`));

test('a mail is read, its gift flies to the counters, then it is deleted', () => {
  const [gold = 0, diamond = 0] = assets();
  expect(badge()).toBe('3');
  openMails();
  expect(rows()).toEqual(['EmailItem0', 'EmailItem1', 'EmailItem2']);
  const [first] = game.modules.EmailModel.emailDate.values();
  // The mail's time is in seconds and the parsed text in milliseconds, hence the factor of 1000.
  expect(Date.parse(game.text('EmailView/EmailItem0/time'))).toBe((first?.send_time ?? 0) * 1000);

  // Cuts off the three characters before the number; parsing then stops at the first character
  // that is not a digit.
  const daysLeft = () => Number.parseInt(game.text('EmailView/EmailItem1/validTime').slice(3), 10);
  expect(daysLeft()).toBe(30);
  game.tap('EmailView/EmailItem1');
  expect(daysLeft()).toBe(30);
  game.tap('EmailView/EmailItem0');
  expect(rows()).toEqual(['EmailItem0', 'EmailContent', 'EmailItem1', 'EmailItem2']);
  // The mail cannot be deleted from here until its gift has been claimed.
  expect(game.find('EmailContent/deleBtnNode').live).toBe(false);
  game.tap('EmailContent/gainBtnNode');
  game.step(300);
  expect(assets().slice(0, 2)).toEqual([gold + 500, diamond + 50]);
  // The 1 must stand alone, so 10 or 31 days would not match.
  expect(game.text('EmailView/EmailItem0/validTime')).toMatch(/\D1\D/);
  expect(shown()).toEqual([gold, diamond]);
  game.step(3000);
  expect(shown()).toEqual([gold + 500, diamond + 50]);

  game.tap('EmailContent/deleBtnNode');
  game.step(100);
  expect(rows()).toEqual(['EmailItem1', 'EmailItem2']);
  game.tap('EmailView/closeNode');
  game.step(300);
  // Of the three unread mails one is deleted and one has been opened, which leaves one.
  expect(badge()).toBe('1');
});

test('an opened mail keeps its gift as long as an unopened one; after the claim a day is left', () => {
  const DAY_MS = 86_400_000;
  const { EmailController, EmailModel } = game.modules;
  // Lets the days pass and asks for the list again, since the client's copy would otherwise still
  // hold expired mails.
  const idsAfter = (days: number) => {
    game.pass(days * DAY_MS);
    EmailController.send11000();
    game.step(30_000);
    return [...EmailModel.emailDate.values()].map(({ id }) => id);
  };
  for (const id of [1, 2, 3]) EmailController.send11005(id);
  game.step(100);
  // The first mail has no attachments.
  expect(idsAfter(20)).toEqual([3, 2]);
  EmailController.send11007(3);
  game.step(100);
  // The claim started a shorter term of one day: 0.9 days are within it, and the next 0.2 make 1.1
  // and end it.
  expect(idsAfter(0.9)).toEqual([3, 2]);
  expect(idsAfter(0.2)).toEqual([2]);
  // Mail 2 was opened but not claimed. 20 + 0.9 + 0.2 + 9 is 30.1 days, just past its full 30.
  expect(idsAfter(9)).toEqual([]);
});

test('a device with the wrong date shows the days that a mail is really kept', () => {
  const { time } = game.client;
  // Sets the device 100 days back. Counting from its clock alone would show about 130 days instead
  // of 30.
  time.setWall(time.wall() - 100 * 86_400_000);
  openMails();
  expect(game.text('EmailView/EmailItem1/validTime')).toMatch(/\b30\b/);
});

test('all gifts are claimed together, each only once', () => {
  const [gold = 0, diamond = 0, hearts = 0] = assets();
  openMails();
  const flights: number[][] = [];
  game.modules.EventMgr.on(PushEvent.CLAIMED, (gains) => {
    // A gain holds the old and the new total, so the difference is the amount that flies.
    flights.push(gains.map(({ cur, num }) => num - cur));
  });
  game.tap('EmailView/allBtn');
  game.step(1000);
  // All of them fly off together.
  expect(flights.map((sums) => sums.sort((a, b) => a - b))).toEqual([[20, 50, 800]]);
  expect(assets()).toEqual([gold + 800, diamond + 50, hearts + 20]);
  expect(game.find('EmailView/allBtn').live).toBe(false);

  const { EmailController } = game.modules;
  // Mail 3 has already been claimed, and 99 does not exist; neither may add anything.
  for (const id of [3, 3, 99]) EmailController.send11007(id);
  game.step(500);
  expect(assets()).toEqual([gold + 800, diamond + 50, hearts + 20]);

  expect(game.find('EmailView/empty').active).toBe(false);
  for (const id of [1, 2, 3]) EmailController.send11002(id);
  game.step(500);
  expect([rows(), game.find('EmailView/empty').active]).toEqual([[], true]);
});

test('a new mail is counted at once; one with an unclaimed gift cannot be deleted', () => {
  sendMail(game.player, { subject: 'New', content: '', gift: [[1, 5]] });
  game.step(100);
  expect(badge()).toBe('4');
  // The request is refused because the gift of 5 diamonds is unclaimed, so four rows remain.
  game.modules.EmailController.send11002(4);
  game.step(100);
  openMails();
  expect(rows().length).toBe(4);
});

test("a mail's text comes into view, wherever its row is", () => {
  for (let i = 0; i < 6; i++) {
    sendMail(game.player, { subject: `${i}`, content: 'Rain\n'.repeat(9), gift: [[1, 5]] });
  }
  game.step(100);
  const { diamond } = game.player.assets;
  openMails();
  game.tap('EmailView/EmailItem4');
  game.step(300);
  game.tap('EmailContent/gainBtnNode');
  game.step(100);
  // The diamonds prove that the claim button below nine lines of text could be reached.
  expect(game.player.assets.diamond).toBe(diamond + 5);
});

test('a gift stays claimed, even if the list is replaced under the open window', () => {
  openMails();
  // The answer replaces the mails that the open rows were built from; the claim below must still
  // be remembered.
  game.modules.EmailController.send11000();
  game.step(100);
  game.tap('EmailView/EmailItem0');
  game.tap('EmailContent/gainBtnNode');
  game.step(1000);
  // Opening another mail and coming back draws the content anew, so the buttons show what is
  // stored and not what was left on screen.
  game.tap('EmailView/EmailItem1');
  game.tap('EmailView/EmailItem0');
  const buttons = ['gainBtnNode', 'deleBtnNode'].map((name) => game.find(`EmailContent/${name}`));
  expect(buttons.map(({ live }) => live)).toEqual([false, true]);
});

test('anything claimed or deleted as the connection broke is updated in the open window, too', () => {
  const { network } = game;
  // Cuts the connection at the moment the named answer would be delivered: the server has done its
  // work, but the client never hears of it. Normal delivery is restored before the long step, so
  // the client can connect again and catch up.
  const loseAnswer = (button: string, answer: string) => {
    network.carry = (deliver, socket, message) => {
      if (message === answer) socket.drop();
      else deliver();
    };
    game.tap(`EmailContent/${button}`);
    game.step(100);
    network.carry = (deliver) => deliver();
    game.step(3000);
  };
  const { gold } = game.player.assets;
  openMails();
  game.tap('EmailView/EmailItem0');
  loseAnswer('gainBtnNode', 'SC11007');
  expect(game.player.assets.gold).toBe(gold + 500);
  expect(game.find('EmailContent/gainBtnNode').live).toBe(false);
  expect(game.find('EmailView/EmailItem0/gift').live).toBe(false);
  loseAnswer('deleBtnNode', 'SC11002');
  expect(rows()).toEqual(['EmailItem1', 'EmailItem2']);
});
