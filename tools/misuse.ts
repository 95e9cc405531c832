/** A command was called incorrectly: `run.mjs` prints the message in a line, without a stack. */
export class Misuse extends Error {
  readonly code = 'ERR_MISUSE';
}

export function refuseUnknown(
  kind: string,
  names: readonly string[],
  known: readonly string[],
): void {
  const unknown = names.filter((name) => !known.includes(name));
  if (unknown.length === 0) return;
  throw new Misuse(`Unknown ${kind}: ${unknown.join(', ')}. Choose from: ${known.join(', ')}`);
}
