/** Runs in the page, and removes what phones of 2021 lack. */
export function ageBrowser(): void {
  // All typed arrays inherit from one prototype that has no global name, so it is reached through
  // `Uint8Array`.
  const lists = [Array.prototype, Object.getPrototypeOf(Uint8Array.prototype)];
  // Each entry is a holder followed by the names to remove. Instance methods need the prototype as
  // holder, static ones the constructor.
  const later: [holder: object, ...names: string[]][] = [
    ...lists.map((holder): [object, ...string[]] => [
      ...([holder, 'at', 'findLast', 'findLastIndex'] as const),
      ...['toReversed', 'toSorted', 'toSpliced', 'with'],
    ]),
    [String.prototype, 'at', 'isWellFormed', 'toWellFormed'],
    [Object, 'hasOwn', 'groupBy'],
    [Map, 'groupBy'],
    [Promise, 'withResolvers', 'try'],
    [AbortSignal, 'timeout', 'any'],
    // Playwright itself calls `URL.parse`.
    [URL, 'canParse'],
    [Response, 'json'],
    [Response.prototype, 'bytes'],
    [CanvasRenderingContext2D.prototype, 'roundRect', 'reset'],
    [Crypto.prototype, 'randomUUID'],
    [window, 'structuredClone', 'OffscreenCanvas', 'Iterator', 'VideoFrame', 'scheduler'],
    [window, 'CompressionStream', 'DecompressionStream', 'requestIdleCallback'],
  ];
  // `Reflect.deleteProperty` returns false for a property that can't be removed, where `delete` in
  // a module would throw.
  for (const [holder, ...names] of later) {
    for (const name of names) Reflect.deleteProperty(holder, name);
  }
}
