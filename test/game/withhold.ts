import type { Game } from './Game';

/** In a folder, or with matching paths. */
type Files = string | RegExp;

const filesIn = ({ modules }: Game, files: Files) =>
  [...modules.resources.entries()].filter(({ path }) =>
    typeof files === 'string' ? path.startsWith(files) : files.test(path),
  );

/** Makes the files there unavailable until the returned function is called. */
export function withhold(game: Game, folder: Files): () => void {
  const files = filesIn(game, folder);
  const instant = files.filter((entry) => entry.instant);
  game.modules.resources.install(instant.map((entry) => ({ ...entry, instant: false })));
  const { failures } = game.client.assets;
  for (const { path } of files) failures[path] = new Error('lost');
  return () => {
    for (const { path } of files) delete failures[path];
  };
}

/** Makes the files there load again, taking this long. */
export function slowDown(game: Game, folder: Files, ms: number): void {
  const files = filesIn(game, folder);
  game.modules.resources.install(files.map((entry) => ({ ...entry, instant: false })));
  for (const { path } of files) game.client.assets.delays[path] = ms;
}
