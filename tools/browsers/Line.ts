import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Server, type Socket } from 'node:net';

/** Browsers ask again by themselves at once: only what is lost for longer is seen to be lost. */
const GAP = 1000;
const REQUEST = /^GET \S*\/(\w+)-[^/]*\.js /;

/** Leads browsers to a server of this machine, and breaks off when it is told to. */
export class Line {
  private readonly open = new Set<Socket>();
  /** Code files, by their names in the source, and since when they get lost: from the first request on. */
  private readonly losing = new Map<string, number>();
  private isCut = false;

  private constructor(
    private readonly server: Server,
    private readonly target: URL,
  ) {
    server.on('connection', (near) => this.lead(near));
  }

  static async to(url: string): Promise<Line> {
    const server = createServer().listen(0, '127.0.0.1');
    await once(server, 'listening');
    return new Line(server, new URL(url));
  }

  get url(): string {
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}/`;
  }

  /** Nothing comes through any more, until it is mended. */
  cut(): void {
    this.isCut = true;
    for (const socket of this.open) socket.destroy();
  }

  mend(): void {
    this.isCut = false;
  }

  /** These code files don't come at the first try. */
  lose(...names: string[]): void {
    for (const name of names) this.losing.set(name, Number.POSITIVE_INFINITY);
  }

  /** What should have got lost, but nobody has asked for it. */
  get unasked(): string[] {
    return [...this.losing.keys()].filter(
      (name) => this.losing.get(name) === Number.POSITIVE_INFINITY,
    );
  }

  close(): void {
    this.cut();
    this.server.close();
  }

  private isLost(name: string): boolean {
    const since = this.losing.get(name);
    if (since === undefined) return false;
    const now = Date.now();
    this.losing.set(name, Math.min(since, now));
    return now - since < GAP;
  }

  private lead(near: Socket): void {
    if (this.isCut) {
      near.destroy();
      return;
    }
    const far = connect(Number(this.target.port), this.target.hostname);
    near.on('data', (data) => {
      const [, name = ''] = REQUEST.exec(data.toString('latin1')) ?? [];
      if (this.isLost(name)) near.destroy();
      else far.write(data);
    });
    far.pipe(near);
    this.open.add(near);
    near
      .on('error', () => {})
      .on('close', () => {
        this.open.delete(near);
        far.destroy();
      });
    // What still comes over it would get lost without a word.
    far.on('error', () => {}).on('close', () => near.destroySoon());
  }
}
