import { messageClasses, recordClasses } from '../src/proto/ProtoMessages';

/** Prints the catalogue of messages and records: class, tab, fields in wire order. */
export default function protocol(): void {
  const classes = [...messageClasses.values(), ...recordClasses.values()];
  const lines = classes.map((cls) => ({
    // The id comes first, so that a request and its reply are next to each other.
    order: cls.className.slice(2, 7) + cls.className,
    text: `${cls.className}\t${cls.layout.describe()}`,
  }));
  lines.sort((a, b) => (a.order < b.order ? -1 : 1));
  console.log(lines.map((line) => line.text).join('\n'));
}
