/*
 * Words the mailbox; a single remaining day has its own entry because "%s days left" would give a
 * wrong plural.
 */
import type { ViewTexts } from '../Text';

export const mail = {
  ui_e_mail: ['邮件', 'Mail'],
  ui_mail_dele: ['删除', 'Delete'],
  ui_mail_gain: ['领取附件', 'Claim'],
  ui_mail_time: ['剩余:%s天', '%s days left'],
  ui_mail_last_day: ['剩余:1天', '1 day left'],
  ui_mail_open: ['查看', 'Open'],
  ui_mail_none: ['暂无邮件', 'No mail at the moment'],
  ui_mail_gain_all: ['全部领取', 'Claim all'],
} satisfies ViewTexts;
