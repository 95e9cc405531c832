import { json } from 'node:stream/consumers';
import { getHeapSnapshot } from 'node:v8';

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
  /** The fields of all objects, one after the other. */
  nodes: number[];
}

/** Data compiled from the scripts at run time. They grow for minutes, differently each time. */
const COMPILED = ['code', 'hidden', 'object shape'];

/** The memory held by the scripts, in megabytes, without garbage. */
export async function heldMemory(): Promise<number> {
  const { snapshot, nodes } = (await json(getHeapSnapshot())) as Snapshot;
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const left = COMPILED.map((name) => types[0].indexOf(name));
  const type = fields.indexOf('type');
  const size = fields.indexOf('self_size');
  let bytes = 0;
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (!left.includes(nodes[node + type] ?? 0)) bytes += nodes[node + size] ?? 0;
  }
  return bytes / 2 ** 20;
}
