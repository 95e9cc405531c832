/*
 * Replaces functions of the shared `host` with ones that only note each request in a record, so
 * tests can check afterwards what the game asked for.
 */
import { host } from '../platform/host';

/** Records what the game asks of the surrounding system. */
export class FakeHost {
  copied: string[] = [];
  opened: string[] = [];
  restarts = 0;
  ended = false;
}

export function useFakeHost(): FakeHost {
  const fake = new FakeHost();
  host.copyText = async (text) => {
    fake.copied.push(text);
  };
  host.openAddress = (address) => {
    fake.opened.push(address);
  };
  host.restart = () => {
    fake.restarts++;
  };
  host.endGame = () => {
    fake.ended = true;
  };
  return fake;
}
