import type { Game } from './Game';

/** The files there can't be fetched, until what it returns is called. */
export function withhold({ modules, client }: Game, folder: string): () => void {
  const files = [...modules.resources.entries()].filter(({ path }) => path.startsWith(folder));
  const instant = files.filter((entry) => entry.instant);
  modules.resources.install(instant.map((entry) => ({ ...entry, instant: false })));
  const { failures } = client.assets;
  for (const { path } of files) failures[path] = new Error('lost');
  return () => {
    for (const { path } of files) delete failures[path];
  };
}
