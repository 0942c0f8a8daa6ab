import { randomBytes } from 'node:crypto';
import type { Database } from '../../ground/database/database.ts';

export const TICKET_MS = 5 * 60_000;

/** A random code that can be redeemed once, for the same purpose, within five minutes. */
export function issueTicket(db: Database, purpose: string, content = '') {
  const code = randomBytes(24).toString('base64url');
  db.transaction(() => {
    db.run('DELETE FROM tickets WHERE expires_at < ?', Date.now());
    db.run('INSERT INTO tickets VALUES (?, ?, ?, ?)', code, purpose, content, Date.now() + TICKET_MS);
  });
  return code;
}

/** The ticket's content; nothing for a code that is unknown, used or too old. */
export function redeemTicket(db: Database, purpose: string, code: string) {
  const redeem = 'DELETE FROM tickets WHERE code = ? AND purpose = ? AND expires_at >= ? RETURNING content';
  return db.get<{ content: string }>(redeem, code, purpose, Date.now())?.content;
}
