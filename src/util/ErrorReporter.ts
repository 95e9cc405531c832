import { errorHook, log } from '../../engine';
import { Config } from '../Config';
import { HttpUtil } from '../core/HttpUtil';
import { ServerTime } from './ServerTime';

/** Browsers report this when a layout settles one frame late. It is harmless. */
const HARMLESS = 'ResizeObserver loop';

interface MiniGameRuntime {
  onError?(listener: (event: { message: string; stack: string }) => void): void;
}

/** Addresses in messages may have tickets and accounts in their queries. */
function withoutSecrets(text: string): string {
  return Config.mask(text.replace(/(\w+:\/\/[^\s?'")]*)\?[^\s'")]*/g, '$1?***'));
}

/** Posts errors that nothing else catches to the log service, each new error once. */
export const ErrorReporter = {
  /** Key of the last posted record. */
  last_err: '',
  registered: false,

  /** Installs the reporter in front of the current error hook, once per run. */
  register(): void {
    if (this.registered) return;
    this.registered = true;
    const previous = errorHook.handle;
    errorHook.handle = (error) => {
      this.handleError(error);
      previous.call(errorHook, error);
    };
    if (typeof window !== 'undefined') {
      // Errors that don't go through the hook.
      window.addEventListener('error', ({ error, message }) => this.handleError(error ?? message));
      window.addEventListener('unhandledrejection', ({ reason }) => this.handleError(reason));
    }
    if (!Config.IsWX) return;
    const runtime = (globalThis as { wx?: MiniGameRuntime }).wx;
    runtime?.onError?.(({ message, stack }) => this.handleError(...message.split('\n'), stack));
  },

  handleError(...values: unknown[]): void {
    try {
      const record = this.getErrInfo(...values);
      const key = record.error_key;
      if (key === this.last_err || key.includes(HARMLESS)) return;
      if (!Config.LogURL) throw new Error('there is no log service yet');
      this.last_err = key;
      HttpUtil.xhrPostJson(Config.mixUrl(Config.LogURL), record);
    } catch (error) {
      log.error('handleError error', error, ...values);
    }
  },

  getErrInfo(...values: unknown[]) {
    let key = typeof values[0] === 'string' ? values[0] : '';
    const texts = values.map((value) => {
      if (!(value instanceof Error)) return String(value);
      if (value.message) key = value.message;
      return value.stack ?? value.message;
    });
    return {
      gs_id: Config.SrvID,
      gp_id: Config.RoleID,
      rolename: Config.RoleName,
      lev: Config.RoleLev,
      ts: ServerTime.nowInt,
      error_info: withoutSecrets(texts.join('|')),
      error_key: withoutSecrets(key),
    };
  },
};
