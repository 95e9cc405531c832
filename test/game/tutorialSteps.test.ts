/*
 * Interrupts the tutorial at each of its steps and checks that the player still gets through. One
 * test closes the game at every step, with an account prepared for that chapter; the other plays
 * one account from start to end and lets a mishap happen whenever new progress is recorded. Both
 * read the progress from stepsOf, where a step's number is its chapter times 100 plus its key.
 */
import { expect, test } from 'vitest';
import { GuideEData } from '../../assets/data/guide';
import { pass } from '../../server/battle/progress';
import { keepers } from '../../server/kept';
import { win } from './fighting';
import { Game } from './Game';
import { backToLauncher, GIFT, gifts, isAtMain, isInBattle, learn, stepsOf } from './pupil';

const STORY = 1;
const BATTLES = [2, 3];
const MAIN_VIEW = 10;
const CHAPTERS = [STORY, ...BATTLES, MAIN_VIEW];
/** The steps after this one follow the victory. */
const WON = 7;

/**
 * Key 3 of chapter 2 becomes 203. JavaScript lists such numeric keys in ascending order, which
 * hasBegun needs to find the step before; an unknown chapter has no steps.
 */
const stepsIn = (chapter: number) =>
  Object.keys(GuideEData.chapterEData?.[chapter]?.steps ?? {}).map((key) => chapter * 100 + +key);

/** Some steps end with a battle, and are never reported as done. */
function hasBegun(game: Game, step: number): boolean {
  const chapter = stepsIn(Math.floor(step / 100));
  // Step 204 has begun once 203 is done. The first step of a chapter has no former one and stands
  // in for itself, so it counts only when it is done.
  const former = chapter[chapter.indexOf(step) - 1] ?? step;
  return [step, former].some((each) => stepsOf(game).has(each));
}

const isOpen = (game: Game, view: string) => () => game.views().includes(view);

function logIn(game: Game, account: string): void {
  game.login(account);
  game.chooseServer();
}

/** A player who has completed everything before that chapter. */
function enroll({ server }: Game, account: string, chapter: number): void {
  // The story is for newcomers, whose account comes into being with their login.
  if (chapter === STORY) return;
  const player = server.accounts.create(account);
  server.accounts.rename(player, account);
  const steps = keepers.get('tutorial')?.(player as never) as Set<number>;
  for (const step of stepsIn(STORY)) steps.add(step);
  for (const { mainId = 0, dung } of GuideEData.MainEData ?? []) {
    // Chapter 2 passes the battles with a mainId below 2, chapter 3 those below 3. Chapter 10 is
    // also capped at 3, so its last battle is still to be won, which learnUpTo does.
    if (dung && mainId < Math.min(chapter, 3)) pass(player, dung.type, dung.id);
  }
}

/** Until that step is running. */
function learnUpTo(game: Game, step: number): void {
  const [chapter, key] = [Math.floor(step / 100), step % 100];
  if (chapter !== STORY) learn(game, 'a battle', isInBattle(game));
  if (chapter === MAIN_VIEW || (chapter !== STORY && key > WON)) win(game);
  const isFirst = step === stepsIn(chapter)[0];
  const start = chapter === STORY ? isOpen(game, 'UIGuideDramaView') : isInBattle(game);
  const isThere = chapter === MAIN_VIEW ? isAtMain(game) : start;
  // Nothing is recorded yet when a chapter's first step runs, so the place where the chapter
  // begins has to do as a sign.
  learn(game, `step ${step}`, () => (isFirst ? isThere() : hasBegun(game, step)));
  game.step(300);
}

/** To the end of the player's current chapter. */
function getOn(game: Game, chapter: number): void {
  const next = chapter === 2 ? isOpen(game, 'UIGuideMain') : isAtMain(game);
  if (chapter === STORY) learn(game, 'the first battle', isInBattle(game));
  else learn(game, 'the next battle or view', () => isInBattle(game)() || next());
  if (chapter === STORY) return;
  if (isInBattle(game)()) win(game);
  learn(game, 'the next view', next);
  // Chests may hold more of them.
  if (chapter === 3) expect(gifts(game)).toBe(GIFT);
}

test.each(CHAPTERS)(
  'the game is closed after each step of chapter %i, and the player can continue',
  async (chapter) => {
    let game = await Game.startUntaught();
    for (const step of stepsIn(chapter)) {
      // An account for each step keeps their progress apart.
      const account = `Rose ${step}`;
      enroll(game, account, chapter);
      logIn(game, account);
      learnUpTo(game, step);
      game = await game.restart();
      logIn(game, account);
      getOn(game, chapter);
      backToLauncher(game);
    }
  },
);

const TWICE = 'everything is tapped twice';
/** What happens as soon as a step is running. */
const mishaps: Readonly<Record<string, (game: Game) => void>> = {
  'the connection breaks'({ network }) {
    for (const line of network.sockets.connections) line.drop();
  },
  'the connection is slow'({ network }) {
    network.sockets.latency = 800;
  },
  'the player leaves for a minute'(game) {
    game.hide();
    game.step(60_000);
    game.show();
  },
  'the phone is rotated'(game) {
    const { fitScreen, screen } = game.modules;
    fitScreen(screen.frameSize.height, screen.frameSize.width);
    // The light follows its target.
    game.step(150);
  },
  // Does nothing itself: the test recognizes the name and makes learn hasty instead.
  [TWICE]: () => {},
};

test.each(Object.entries(mishaps))(
  '%s in each step, and the player still gets to the first opponent',
  async (what, happen) => {
    const game = await Game.startUntaught();
    logIn(game, 'Rose');
    learn(game, 'the story', isOpen(game, 'UIGuideDramaView'));
    // Below any size, so the first mishap happens before a step is recorded.
    let known = -1;
    let given: number | undefined;
    const isLed = () => {
      const { size } = stepsOf(game);
      if (size > known) {
        game.step(300);
        happen(game);
      }
      // Keeps the size from before the mishap, so steps that were completed during it are noticed
      // at the next check.
      known = size;
      // Only the first arrival counts, as the number may change once the chest is opened.
      if (isAtMain(game)()) given ??= gifts(game);
      return isOpen(game, 'UIFightMatchView')();
    };
    learn(game, 'the search', isLed, { isHasty: what === TWICE });
    const missed = CHAPTERS.flatMap(stepsIn).filter((step) => !hasBegun(game, step));
    expect([missed, given]).toEqual([[], GIFT]);
  },
);
