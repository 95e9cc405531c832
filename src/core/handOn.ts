import { BaseModel } from './BaseModel';

type Members<Parts> = Parts extends readonly [infer First, ...infer Rest]
  ? Omit<First, keyof BaseModel> & Members<Rest>
  : unknown;

/** Gives a model the members of other models, which still do the work. */
export function handOn<Whole extends BaseModel, Parts extends readonly BaseModel[]>(
  whole: Whole,
  ...parts: Parts
): Whole & Members<Parts> {
  for (const part of parts) {
    for (const name of namesOf(part)) {
      if (name in whole) continue;
      Object.defineProperty(whole, name, {
        get: () => {
          const member: unknown = Reflect.get(part, name);
          return typeof member === 'function' ? member.bind(part) : member;
        },
        set: (value) => Reflect.set(part, name, value),
      });
    }
  }
  return whole as Whole & Members<Parts>;
}

/** Names of the model's own fields and of its class members, excluding those of `BaseModel`. */
function namesOf(part: BaseModel): string[] {
  const names = Object.getOwnPropertyNames(part);
  let type: unknown = Object.getPrototypeOf(part);
  while (type instanceof BaseModel) {
    names.push(...Object.getOwnPropertyNames(type));
    type = Object.getPrototypeOf(type);
  }
  return names;
}
