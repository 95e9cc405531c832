/**
 * The text keys of a union that neighbours have founded, by its name in English. That stands in the server's
 * books; each player reads it in his language. What players have founded has no such texts.
 */
export function neighbourUnion(name: string): { readonly name: string; readonly desc: string } {
  const key = `neighbours_${name.toLowerCase().replaceAll(' ', '_')}`;
  return { name: key, desc: `${key}_desc` };
}
