import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Server, type Socket } from 'node:net';

/** Browsers retry at once by themselves, so only a longer loss is noticed. */
const GAP = 1000;
const REQUEST = /^GET \S*\/(\w+)-[^/]*\.js /;

/** Connects browsers to a server on this machine, and breaks off on request. */
export class Line {
  private readonly open = new Set<Socket>();
  /** Code files to lose, by their names in the source, with the time of the first request. */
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

  /** Blocks everything until `mend`. */
  cut(): void {
    this.isCut = true;
    for (const socket of this.open) socket.destroy();
  }

  mend(): void {
    this.isCut = false;
  }

  /** Loses the first requests for these code files. */
  lose(...names: string[]): void {
    for (const name of names) this.losing.set(name, Number.POSITIVE_INFINITY);
  }

  /** The files that should have been lost but were never requested. */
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
    // Anything still arriving would otherwise be lost silently.
    far.on('error', () => {}).on('close', () => near.destroySoon());
  }
}
