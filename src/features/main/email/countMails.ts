import type { Node } from '../../../../engine';
import { RedPoint } from '../../common/components/RedPoint';
import { EmailController } from './EmailController';
import { EmailEvent } from './EmailEvent';
import { EmailModel } from './EmailModel';

/** Turns a node into the badge that counts unread mails, and requests them. */
export function countMails(badge: Node): void {
  RedPoint.createInNode(badge, [EmailEvent.DATA_MAIL], () => EmailModel.getEmailNum());
  EmailController.send11000();
}
