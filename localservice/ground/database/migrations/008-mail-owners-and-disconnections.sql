-- An account's address can change, so its mails are known by its id. No reference: its row in `users` comes later.
ALTER TABLE mails ADD COLUMN user_id TEXT;

-- The providers that may join this account only when the user connects them on the Account screen.
CREATE TABLE disconnected_providers (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  provider TEXT NOT NULL,
  PRIMARY KEY (user_id, provider)
) STRICT;
