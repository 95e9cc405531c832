/** What browsers are told: the commands of WebDriver, by their paths there. */
export type Command =
  'url' | 'refresh' | 'execute/async' | 'actions' | 'window/rect' | 'screenshot';

/** Another program's browser with one page, which does what it is told. */
export interface Driver {
  readonly version: string;
  send(command: Command, values?: object): Promise<unknown>;
  close(): Promise<void>;
}
