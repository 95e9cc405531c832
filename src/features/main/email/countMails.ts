import type { Node } from '../../../../engine';
import { RedPoint } from '../../common/components/RedPoint';
import { EmailController } from './EmailController';
import { EmailEvent } from './EmailEvent';
import { EmailModel } from './EmailModel';

/** Makes a node the badge that counts the unread mails, and asks for them. */
export function countMails(badge: Node): void {
  RedPoint.createInNode(badge, [EmailEvent.DATA_MAIL], () => EmailModel.getEmailNum());
  EmailController.send11000();
}
