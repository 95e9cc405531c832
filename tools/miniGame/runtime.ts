import { type FakeButton, FakeMiniGame, useFakeMiniGame } from '../../engine/testing/FakeMiniGame';
import { drawFriends } from './drawFriends';

/**
 * Stands in for a mini-game platform, in a page of the development server:
 * `?mini=wechat&player=Violet`. Anything else in the address becomes the game's launch query. Where
 * the platform would ask the player, the browser does.
 */
const { mini = '', player, ...query } = Object.fromEntries(new URLSearchParams(location.search));
const game = useFakeMiniGame(mini, new FakeMiniGame(player));
game.launch = { scene: 1001, query };

/** What to ask for calls that the player may refuse. */
const questions: Readonly<Record<string, string>> = {
  pay: 'Pay?',
  hwPay: 'Pay?',
  requestMidasPayment: 'Pay?',
  requestGamePayment: 'Pay?',
  shareAppMessage: 'Send the card?',
  navigateToMiniGame: 'Go to the other game?',
};

game.asked = (operation) => {
  const question = questions[operation];
  if (question && !confirm(question)) game.answers[operation] = { fail: 'The player said no' };
  else if (question) delete game.answers[operation];
  if (operation === 'showVideo') setTimeout(playVideo, 500);
  if (operation === 'createUserInfoButton') setTimeout(() => place(game.buttons.at(-1)));
};

function playVideo(): void {
  game.videos.at(-1)?.close(confirm('A video plays. Watch it to its end?'));
}

/** Places the platform's button over the game, where the game has asked for it. */
function place(button: FakeButton | undefined): void {
  const box = document.querySelector('canvas')?.getBoundingClientRect();
  if (!button || !box) return;
  const element = document.createElement('button');
  const { left, top, width, height } = button.options.style;
  element.style.cssText = `position:fixed;opacity:0;width:${width}px;height:${height}px`;
  element.style.left = `${box.left + left}px`;
  element.style.top = `${box.top + top}px`;
  element.onclick = () => button.tap(confirm('May the game know your name?'));
  button.onDestroy = () => element.remove();
  document.body.append(element);
}

drawFriends(game);
