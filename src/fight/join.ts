/** Gives an object the operations of these modules. They stand on its prototype, where calls cost nothing. */
export function join(object: object, parts: object): void {
  Object.assign(Object.getPrototypeOf(object), parts);
}
