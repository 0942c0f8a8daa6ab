-- One row for each account that has used the service. Everything a user owns refers to it and goes with it.
CREATE TABLE users (
  id TEXT PRIMARY KEY
) STRICT;

CREATE TABLE mails (
  id INTEGER PRIMARY KEY,
  recipient TEXT NOT NULL,
  subject TEXT NOT NULL,
  text TEXT NOT NULL,
  link TEXT,
  sent_at INTEGER NOT NULL
) STRICT;

CREATE INDEX mails_by_recipient ON mails (recipient, id);
