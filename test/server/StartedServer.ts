/*
 * Builds the game server, runs it as a child process and talks to it as clients do, over HTTP and
 * WebSocket. `start` waits for the build, spawns the server and is done when its log names the
 * address. `login` then gets a ticket by HTTP and trades it over a new `Player` connection for
 * another one, which `resume` needs after that connection has gone. `Player` collects decoded
 * messages, and `ask` pairs a request with its answer by message id alone.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { threadId } from 'node:worker_threads';
import type { Rolldown } from 'vite';
import { WebSocket } from 'ws';
import { CS10100, CS10150, type Message, protoRegister } from '../../src/proto/ProtoMessages';
import { ByteArray } from '../../src/util/ByteBuffer';
import { encode } from '../proto/randomMessages';

const PATH = '/0123456789abcdef01';

const PROGRAM = '.build/startedServer.js';

async function compile(): Promise<void> {
  const { build } = await import('vite');
  const built = await build({
    configFile: false,
    logLevel: 'warn',
    build: { ssr: 'test/server/serve.ts', write: false, minify: false },
  });
  const { output } = [built].flat()[0] as Rolldown.RolldownOutput;
  // Other files may start theirs at the same moment.
  const own = `${PROGRAM}-${process.pid}-${threadId}`;
  mkdirSync(dirname(PROGRAM), { recursive: true });
  // The code goes to a name unique to this process and thread first. Renaming then replaces the
  // shared file in one step, so a server started meanwhile by another test file doesn't read half
  // a program.
  writeFileSync(own, output[0].code);
  renameSync(own, PROGRAM);
}

/** Shared by all starts in a test file. */
let program: Promise<void> | undefined;

/** The game server as players start it: in a process of its own, with a real store. */
export class StartedServer {
  private constructor(
    private readonly process: ChildProcess,
    /** Address and port. */
    readonly host: string,
    /** Everything it has logged. */
    readonly log: () => string,
  ) {}

  static async start(folder: string, more?: NodeJS.ProcessEnv): Promise<StartedServer> {
    // Later entries win: `more` can replace even the store's folder.
    const env = { ...process.env, STORE: folder, NO_COLOR: '1', ...more };
    // The promise is kept, not its result, so starts that overlap wait for the same build. A
    // failed build stays failed for later starts as well.
    program ??= compile();
    await program;
    const child = spawn(process.execPath, [PROGRAM], { env });
    let log = '';
    const host = await new Promise<string>((resolve, reject) => {
      const read = (text: Buffer) => {
        // Output comes in pieces that may end in the middle of a line, so the search covers the
        // whole log each time. The listeners stay on after the start, which keeps `log()` up to
        // date.
        log += text;
        const [, found] = /The game is at http:\/\/(\S+)\//.exec(log) ?? [];
        if (found) resolve(found);
      };
      child.stdout.on('data', read);
      child.stderr.on('data', read);
      // Once the address is found, this rejection has no effect; it matters for a server that ends
      // during its start.
      child.on('exit', () => reject(new Error(`The server has ended:\n${log}`)));
    });
    return new StartedServer(child, host, () => log);
  }

  get pid(): number {
    return this.process.pid ?? 0;
  }

  get runs(): boolean {
    // Both are needed: after a signal `exitCode` stays null and `signalCode` is set.
    return this.process.exitCode === null && this.process.signalCode === null;
  }

  /** Causes an error that the server doesn't expect. */
  fail(text: string): void {
    this.process.stdin?.write(text);
  }

  /** Ends it at once, without a chance to store anything. */
  async kill(): Promise<void> {
    if (!this.runs) return;
    const end = once(this.process, 'exit');
    this.process.kill('SIGKILL');
    await end;
  }

  fetch(path: string, init?: RequestInit): Promise<Response> {
    return fetch(`http://${this.host}${path}`, init);
  }

  async login(account: string): Promise<{ player: Player; id: string; ticket: string }> {
    const { uid: id, ticket } = await (await this.fetch(`/login?account=${account}`)).json();
    const player = await Player.connect(this.host);
    const args = Object.entries({ account: id, ticket }).map(([key, val]) => ({ key, val }));
    const answer = await player.ask<{ ticket: string }>(CS10100.of({ args }), 10100);
    return { player, id, ticket: answer.ticket };
  }

  /** As after a lost connection. */
  async resume(id: string, ticket: string): Promise<Player> {
    const player = await Player.connect(this.host);
    await player.ask(CS10150.of({ id, ticket }), 10150);
    return player;
  }
}

/** A client that uses only the protocol, over a real connection. */
export class Player {
  readonly messages: Message[] = [];
  private sequence = 0;
  private wake = () => {};

  private constructor(readonly socket: WebSocket) {
    socket.on('message', (frame: Buffer) => {
      const reader = new ByteArray(frame);
      const message = protoRegister.getRegisterCls(reader.readShort() ?? 0);
      if (message?.decode(reader)) this.messages.push(message);
      this.wake();
    });
    // Without a listener, an `error` event would be thrown. `connect` still fails on errors,
    // because `once` listens for them itself.
    socket.on('error', () => {});
  }

  static async connect(host: string): Promise<Player> {
    const player = new Player(new WebSocket(`ws://${host}${PATH}`));
    await once(player.socket, 'open');
    return player;
  }

  send(request: Message): void {
    const head = Buffer.alloc(3);
    // One byte of counter, which goes from 255 back to 0, then the message id in two bytes, high
    // byte first.
    head.writeUInt8(this.sequence++ % 256);
    head.writeInt16BE(request.getPid(), 1);
    this.socket.send(Buffer.concat([head, encode(request)]));
  }

  /** Sends a request and returns the next message with that id. */
  async ask<Answer>(request: Message, id: number): Promise<Message & Answer> {
    // Forgets earlier messages, so that an old one with the same id can't pass for the answer. As
    // there is one list and one `wake`, requests must be asked one after the other.
    this.messages.length = 0;
    this.send(request);
    for (;;) {
      const answer = this.messages.find((message) => message.getPid() === id);
      if (answer) return answer as Message & Answer;
      // Nothing can arrive between the search above and this line, since both run without a pause.
      // `wake` fires for every frame, hence the loop; it has no time limit.
      await new Promise<void>((resolve) => {
        this.wake = resolve;
      });
    }
  }
}
