/*
 * Keeps a mailbox for each player, fills it with the first letters, and answers requests to list,
 * read, claim and delete mails. Other features add mails through sendMail, which stores the letter
 * and pushes it to the client at once. Requests reach the box through boxOf, which drops expired
 * mails first, so an expired gift can't be claimed. Texts stay in both languages in the box, and
 * writtenFor picks one whenever a mail goes out.
 */
import { MailEData } from '../../../assets/data/small';
import { type Item, SC11000, SC11001, SC11002, SC11007 } from '../../../src/proto/ProtoMessages';
import { mailEnd } from '../../../src/rules/mailEnd';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give, type Rewards } from '../../rewards';

type Mail = Item<SC11000, 'mails'>;
/**
 * Like Mail, but subject and content may still hold both languages. Sending one to the client
 * without writtenFor would pass on the pair instead of a text.
 */
type KeptMail = Omit<Mail, keyof Letter> & Letter;

/** A text for everybody, or one per language. */
type Words = string | { readonly ch: string; readonly en: string };

export interface Letter {
  readonly subject: Words;
  readonly content: Words;
  readonly gift?: Rewards;
}

const times = MailEData.MailStaticEData ?? {};

/** A deletion's result code has only one byte. */
const DELETED = 7;
/**
 * Also the answer for a mail whose gift is still unclaimed, not just for a missing one.
 */
const NOT_DELETED = 8;

/** The mails waiting for a new player, oldest first. */
const letters: readonly Letter[] = [
  {
    subject: { ch: '花园守则', en: 'Garden rules' },
    content: {
      ch: [
        '亲爱的园丁：',
        '请善待每一株植物，哪怕它带刺。水壶用完请放回原处。',
        '如果怪物问路，请礼貌地指向出口。',
        '',
        '两株相同的植物能合成更强的一株，三株只会添乱。别忘了看好小路：丢掉的红心要到下一局才会回来。',
      ].join('\n'),
      en: [
        'Dear gardener,',
        "Please be kind to every plant, even those with thorns, and put the watering can back when you're done.",
        'If a monster asks the way, point politely to the exit.',
        '',
        'Two matching plants make a stronger one; three make a mess. And guard your path: a lost heart stays lost until the next game.',
      ].join('\n'),
    },
  },
  {
    subject: { ch: '施工补偿', en: 'Sorry for the noise' },
    content: {
      ch: '昨晚我们修了篱笆，吵到大家睡觉了，请收下这份心意。',
      en: 'We mended the fence last night. Please accept this as an apology.',
    },
    gift: [
      [2, 300],
      [20, 20],
    ],
  },
  {
    subject: { ch: '欢迎来到花园', en: 'Welcome to the garden' },
    content: {
      ch: '这些送给你，祝你一切顺利！',
      en: 'A little something to get you started. Have fun!',
    },
    gift: [
      [2, 500],
      [1, 50],
    ],
  },
];

/**
 * Mails by id. The counter only goes up, so the id of a deleted mail is not given to a later one.
 */
class Mailbox {
  private readonly mails = new Map<number, KeptMail>();
  private lastId = 0;

  /** Removes expired mails. */
  clean(now: number): void {
    // A mail whose end is exactly now stays. A Map allows deleting entries while it is being
    // iterated.
    for (const [id, mail] of this.mails) if (mailEnd(mail, times) < now) this.mails.delete(id);
  }

  /** Newest first. */
  get list(): KeptMail[] {
    // Mails with the same send_time are ordered by id, where the higher one is newer.
    return [...this.mails.values()].sort((a, b) => b.send_time - a.send_time || b.id - a.id);
  }

  get(id: number): KeptMail | undefined {
    return this.mails.get(id);
  }

  delete(id: number): void {
    this.mails.delete(id);
  }

  put({ subject, content, gift = [] }: Letter, time: number): KeptMail {
    const mail: KeptMail = {
      id: ++this.lastId,
      group_id: 0,
      subject,
      content,
      send_time: time,
      read_time: 0,
      get_time: 0,
      attach: { bid_num: gift.map(([bid, num]) => ({ bid, bind: 0, num })) },
    };
    this.mails.set(mail.id, mail);
    return mail;
  }
}

const keptBoxOf = kept('mail', ({ server }) => {
  const box = new Mailbox();
  // A second apart, which keeps them in this order.
  for (const [i, letter] of letters.entries()) {
    // At 1000 seconds the three letters get the times 997, 998 and 999, so the welcome tops the
    // list and none lies in the future.
    box.put(letter, server.seconds - letters.length + i);
  }
  return box;
});

/** The mailbox without expired mails, whether or not the client has requested the list since. */
function boxOf(player: Player): Mailbox {
  const box = keptBoxOf(player);
  box.clean(player.server.seconds);
  return box;
}

function writtenFor({ readsChinese }: Player, mail: KeptMail): Mail {
  const read = (words: Words) =>
    typeof words === 'string' ? words : words[readsChinese ? 'ch' : 'en'];
  return { ...mail, subject: read(mail.subject), content: read(mail.content) };
}

/** Sends the player a new mail. */
export function sendMail(player: Player, letter: Letter): void {
  const mail = boxOf(player).put(letter, player.server.seconds);
  player.send(SC11001.of(writtenFor(player, mail)));
}

/**
 * A get_time of 0 stands for a gift that is still waiting. Mails without a gift never count as
 * unclaimed, so they can be deleted at any time.
 */
const isUnclaimed = ({ attach, get_time }: KeptMail) => attach.bid_num.length > 0 && get_time === 0;

/** The code that refuses the claim, or undefined. */
function faultOf(mail: KeptMail | undefined): number | undefined {
  if (!mail) return Code.NO_MAIL;
  if (mail.attach.bid_num.length === 0) return Code.MAIL_WITHOUT_GIFT;
  return mail.get_time > 0 ? Code.MAIL_CLAIMED : undefined;
}

export const email: Feature = {
  requests: {
    11000: (player) =>
      SC11000.of({ mails: boxOf(player).list.map((mail) => writtenFor(player, mail)) }),

    11002(player, { id }) {
      const box = boxOf(player);
      const mail = box.get(id);
      if (!mail || isUnclaimed(mail)) return SC11002.of({ id, code: NOT_DELETED });
      box.delete(id);
      return SC11002.of({ id, code: DELETED });
    },

    11005(player, { id }) {
      const mail = boxOf(player).get(id);
      // Keeps the time of the first reading when the mail is opened again. This request gets no
      // answer.
      if (mail) mail.read_time ||= player.server.seconds;
    },

    11007(player, { ids }) {
      const box = boxOf(player);
      // Each id counts once: 4, 4, 9 becomes 4, 9. The faults are all looked up before the first
      // gift is given, so a repeated id would pass the check twice and pay twice.
      const mails = [...new Set(ids.map(({ id }) => id))].map((id) => box.get(id));
      const fault =
        mails.map(faultOf).find((code) => code) ?? (mails.length ? undefined : Code.BAD_REQUEST);
      // All or nothing: a single missing, empty or claimed mail refuses the whole request, and no
      // gift is given. An empty list is refused too.
      if (fault) return SC11007.of({ code: fault, ids });
      for (const mail of mails) {
        if (!mail) continue;
        // From here on faultOf refuses this mail, so sending the request again doesn't pay again.
        // Claiming also marks an unread mail as read.
        mail.get_time = player.server.seconds;
        mail.read_time ||= mail.get_time;
        give(
          player,
          mail.attach.bid_num.map(({ bid, num }) => [bid, num]),
        );
      }
      return SC11007.of({ code: Code.DONE, ids });
    },
  },
};
