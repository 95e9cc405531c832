import type { ViewTexts } from '../Text';

export const mail = {
  ui_e_mail: ['邮件', 'Mail'],
  ui_mail_dele: ['删除', 'Delete'],
  ui_mail_gain: ['领取附件', 'Claim'],
  ui_mail_time: ['剩余:%s天', 'Days left: %s'],
} satisfies ViewTexts;
