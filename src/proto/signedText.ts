/** Joins the sorted keys, each followed by its value; nested objects are treated the same way. */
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

/** The text whose digest signs a request to the promotion service. `time` is the value of its "ts" header. */
export const signedText = (body: object, time: number | string, salt: string): string =>
  concatenated(body) + time + salt;
