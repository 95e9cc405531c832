/*
 * Records which orders reach the server when a player taps twice or when an answer is slow, lost
 * or missing, and checks what the player sees meanwhile. Before each test, the server's handler is
 * wrapped so that it notes every message id before doing its work, and then the line is slowed
 * down. The tests compare the noted ids, filtered by orders, with the taps made.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Game } from './Game';

const SLOW_MS = 800;

let game: Game;
let arrived: number[];
beforeEach(async () => {
  game = await Game.enter();
  arrived = [];
  // Bound before the spy replaces the method; calling game.server.handle inside the mock would
  // call the mock again.
  const handle = game.server.handle.bind(game.server);
  vi.spyOn(game.server, 'handle').mockImplementation((line, message) => {
    arrived.push(message.getPid());
    handle(line, message);
  });
  game.network.sockets.latency = SLOW_MS;
});

const orders = () => arrived.filter((id) => [10501, 11007, 16401].includes(id));
const [POOR, RICH] = [3001, 1001];

test('on a slow connection two quick taps pay once, and after a refusal the button works again', () => {
  const { EmailController, PlantController } = game.modules;
  const upgrade = (plant: number) => {
    PlantController.plantUpgrade(plant);
    game.step(100);
    PlantController.plantUpgrade(plant);
  };
  upgrade(RICH);
  // Each mail is an order of its own.
  for (const id of [2, 3, 2]) EmailController.send11007(id);
  game.step(2 * SLOW_MS + 100);
  // One upgrade and two mails: the second tap on the plant and the repeated mail 2 were held back
  // while their answers were pending.
  expect(orders()).toEqual([10501, 11007, 11007]);

  upgrade(POOR);
  game.step(2 * SLOW_MS + 100);
  upgrade(POOR);
  game.step(2 * SLOW_MS + 100);
  // One order for each pair of taps. The second pair gets through because the refusal of the first
  // has arrived.
  expect(orders().slice(3)).toEqual([10501, 10501]);
});

test('an order whose answer is lost with the connection can be repeated', () => {
  const { EmailController } = game.modules;
  EmailController.send11007(2);
  game.step(100);
  game.network.sockets.latency = 0;
  game.network.sockets.connections.at(-1)?.drop();
  game.step(3000);
  EmailController.send11007(2);
  game.step(300);
  expect(orders()).toEqual([11007, 11007]);
});

test('an order whose answer never comes can be repeated after ten seconds', () => {
  const { EmailController } = game.modules;
  const handle = vi.mocked(game.server.handle);
  // Fetched before the replacement below, so that all other messages still reach the recording
  // handler.
  const answer = handle.getMockImplementation();
  handle.mockImplementation((line, message) => {
    if (message.getPid() === 11007) arrived.push(11007);
    else answer?.(line, message);
  });
  EmailController.send11007(2);
  // The second try comes after 9000 ms and is held back. The third comes after 9000 + 900 + 1000 =
  // 10,900 ms, past the limit, and is sent.
  for (const [pause, sent] of [
    [9000, 1],
    [1000, 2],
  ] as const) {
    game.step(pause);
    EmailController.send11007(2);
    game.step(SLOW_MS + 100);
    expect(orders()).toHaveLength(sent);
  }
});

test('where a tap has ordered something, a spinner shows until a slow answer arrives', () => {
  game.modules.gameConsole.open('UIEmail');
  game.step(2 * SLOW_MS + 500);
  const isMarked = () => game.find('awaited').active;
  game.tap('EmailView/allBtn');
  game.step(100);
  const marks = [isMarked()];
  game.step(300);
  marks.push(isMarked());
  game.step(2 * SLOW_MS);
  marks.push(isMarked());
  game.tap('EmailView');
  game.step(400);
  // No spinner after 100 ms, one after 400 ms, none once the answer is there, and none after a tap
  // that orders nothing.
  expect([...marks, isMarked()]).toEqual([false, true, false, false]);
});

test('a view whose files load slowly shows that it is coming, too', () => {
  game.client.assets.delays['ui/prefabs/setting/SettingView'] = 600;
  const isMarked = () => game.find('awaited').active;
  game.tap('Main/topMenu');
  game.untilOpen('UIApplyBtnList');
  game.tapText('设置');
  // After 400 ms of the 600 ms delay the view is still loading, so the spinner must be visible.
  game.step(400);
  expect(isMarked()).toBe(true);
  game.untilOpen('UISetting');
  expect(isMarked()).toBe(false);
});
