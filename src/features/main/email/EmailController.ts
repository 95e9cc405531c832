/*
 * Sends the player's mail requests and passes the server's answers to EmailModel. initListener
 * ties each answer to its handler, which first notes it in the model. Answers to a deletion or a
 * claim go no further if tellResult turns their code down. Otherwise the model is changed before
 * the event goes out, because the views read the model again when they hear it.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS11000,
  CS11002,
  CS11005,
  CS11007,
  type SC11000,
  type SC11001,
  type SC11002,
  type SC11007,
} from '../../../proto/ProtoMessages';
import { claims } from '../../gains/claim/claims';
import { PushController } from '../../gains/push/PushController';
import { EmailEvent } from './EmailEvent';
import { EmailModel } from './EmailModel';

class Controller extends BaseController {
  /** Mails claimed with one tap that are still unanswered. */
  private claims = new Set<number>();

  initListener(): void {
    protoLib.on(11000, this.onRecv11000, this);
    protoLib.on(11001, this.onRecv11001, this);
    protoLib.on(11002, this.onRecv11002, this);
    protoLib.on(11007, this.onRecv11007, this);
  }

  /** Requests all mails. */
  send11000(): void {
    protoLib.ask(new CS11000());
  }

  /** Deletes a mail. */
  send11002(id: number): void {
    protoLib.order(CS11002.of({ id }));
  }

  /** The player has read a mail. */
  send11005(id: number): void {
    protoLib.send(CS11005.of({ id }));
  }

  /** Claims a mail's attachments. */
  send11007(id: number): void {
    claims.order(CS11007.of({ ids: [{ id }] }));
  }

  /** Claims several mails, showing the player the totals. */
  claimAll(ids: readonly number[]): void {
    // Filled before the first request, since each answer takes its mails out and the totals appear
    // once the set is empty. With ids 4 and 7, the answer for 4 leaves {7}, and the one for 7
    // shows the totals.
    this.claims = new Set(ids);
    PushController.gather();
    for (const id of ids) this.send11007(id);
  }

  private onRecv11000(message: SC11000): void {
    EmailModel.note(message);
    EmailModel.updataDate(message);
  }

  /** A new mail has arrived. */
  private onRecv11001(message: SC11001): void {
    EmailModel.note(message);
    EmailModel.updataOneEmailDate(message);
  }

  private onRecv11002(message: SC11002): void {
    const { id, code } = message;
    EmailModel.note(message);
    if (!this.tellResult(code)) return;
    // EmailView reacts to the event by checking whether the list is empty, so the record has to be
    // gone by then.
    EmailModel.deleMail(id);
    EventMgr.emit(EmailEvent.DELETE_MAIL, id);
  }

  private onRecv11007(message: SC11007): void {
    const { ids, code } = message;
    EmailModel.note(message);
    // Comes before the check of the code, so that a refused claim also counts as answered and
    // can't hold back the totals of the others.
    for (const { id } of ids) this.claims.delete(id);
    if (this.claims.size === 0) PushController.showGathered();
    if (!this.tellResult(code)) return;
    EmailModel.updateEmailData(message);
    // The client claims one mail at a time.
    const [claimed] = ids;
    if (claimed) EventMgr.emit(EmailEvent.SUCCEED_GAIN_AWARD, claimed.id);
  }
}

export const EmailController = new Controller();
