/** Keys in order, each followed by its value; what lies in a value stands the same way. */
function concatenated(body: object): string {
  const values = body as Readonly<Record<string, unknown>>;
  return Object.keys(values)
    .sort()
    .map((key) => {
      const value = values[key];
      const isNested = typeof value === 'object' && value !== null;
      return key + (isNested ? concatenated(value) : String(value));
    })
    .join('');
}

/** What the digest of a request to the promotion service is made of. `time` is that of its header "ts". */
export const signedText = (body: object, time: number | string, salt: string): string =>
  concatenated(body) + time + salt;
