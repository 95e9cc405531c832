const DAY = 86_400;
const HOUR = 3600;

interface Mail {
  readonly send_time: number;
  /** 0 until the mail has been read; likewise until its gift has been claimed. */
  readonly read_time: number;
  readonly get_time: number;
  readonly attach: { readonly bid_num: readonly unknown[] };
}

interface Times {
  readonly delete_time_out?: number;
  readonly delete_get_hour?: number;
}

/**
 * When a mail is deleted: some hours after it has been dealt with, or else after a number of days.
 * In seconds.
 */
export function mailEnd({ attach, get_time, read_time, send_time }: Mail, times: Times): number {
  const { delete_time_out: days = 0, delete_get_hour: hours = 0 } = times;
  const waits = read_time === 0 || (attach.bid_num.length > 0 && get_time === 0);
  return waits ? send_time + days * DAY : Math.max(read_time, get_time) + hours * HOUR;
}
