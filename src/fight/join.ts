/** Adds the functions of these modules to an object's prototype. */
export function join(object: object, parts: object): void {
  Object.assign(Object.getPrototypeOf(object), parts);
}
