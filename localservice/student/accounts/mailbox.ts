import type { Database } from '../../ground/database/database.ts';

export type Mail = { to: string; subject: string; text: string; link: string | null };
export type SentMail = Mail & { sentAt: number };

/** No mail leaves this machine: it is kept, and shown on the start page. */
export function sendMail(db: Database, userId: string, { to, subject, text, link }: Mail) {
  db.run(
    'INSERT INTO mails (user_id, recipient, subject, text, link, sent_at) VALUES (?, ?, ?, ?, ?, ?)',
    userId,
    to.toLowerCase(),
    subject,
    text,
    link,
    Date.now(),
  );
}

/** The newest mails first; with `to`, only those to that address. */
export function recentMails(db: Database, to?: string): SentMail[] {
  return db.all<SentMail>(
    `SELECT recipient AS "to", subject, text, link, sent_at AS sentAt FROM mails
     WHERE ?1 IS NULL OR recipient = ?1 ORDER BY id DESC LIMIT 50`,
    to?.toLowerCase() ?? null,
  );
}

/** An account's mails, to whichever of its addresses. The oldest are known by their address alone. */
export function removeMails(db: Database, { id, email = '' }: { id: string; email?: string }) {
  db.run('DELETE FROM mails WHERE user_id = ? OR (user_id IS NULL AND recipient = ?)', id, email.toLowerCase());
}
