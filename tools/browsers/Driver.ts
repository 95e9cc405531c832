/** The commands of WebDriver, by their paths there. */
export type Command =
  'url' | 'refresh' | 'execute/async' | 'actions' | 'window/rect' | 'screenshot';

/** A remote-controlled browser with one page. */
export interface Driver {
  readonly version: string;
  send(command: Command, values?: object): Promise<unknown>;
  close(): Promise<void>;
}
