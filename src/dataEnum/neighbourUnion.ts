/**
 * The text keys of a union founded by neighbours, from its English name. The server stores that
 * name, and players see it in their own language. Unions founded by players have no such texts.
 */
export function neighbourUnion(name: string): { readonly name: string; readonly desc: string } {
  const key = `neighbours_${name.toLowerCase().replaceAll(' ', '_')}`;
  return { name: key, desc: `${key}_desc` };
}
