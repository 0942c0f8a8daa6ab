import type { Database } from '../database/database.ts';

export type Mail = { to: string; subject: string; text: string; link: string | null };
export type SentMail = Mail & { sentAt: number };

/** No mail leaves this machine: it is kept, and shown on the start page. */
export function sendMail(db: Database, { to, subject, text, link }: Mail) {
  db.run(
    'INSERT INTO mails (recipient, subject, text, link, sent_at) VALUES (?, ?, ?, ?, ?)',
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

export function removeMails(db: Database, to: string) {
  db.run('DELETE FROM mails WHERE recipient = ?', to.toLowerCase());
}
