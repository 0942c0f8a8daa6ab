-- Name, address and picture belong to the account itself. NULL means that the user never chose.
ALTER TABLE users ADD COLUMN language TEXT;
ALTER TABLE users ADD COLUMN theme TEXT;
ALTER TABLE users ADD COLUMN study_set_layout TEXT;
ALTER TABLE users ADD COLUMN study_set_sort_by TEXT;
ALTER TABLE users ADD COLUMN study_set_sort_direction TEXT;
ALTER TABLE users ADD COLUMN sound_effects INTEGER;
ALTER TABLE users ADD COLUMN email_opt_out INTEGER NOT NULL DEFAULT 0;
ALTER TABLE users ADD COLUMN deletion_requested_at INTEGER;

CREATE TABLE push_tokens (
  token TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  platform TEXT NOT NULL,
  device_id TEXT,
  registered_at INTEGER NOT NULL
) STRICT;

CREATE INDEX push_tokens_by_user ON push_tokens (user_id);

-- The contract versions that clients have spoken.
CREATE TABLE api_versions (
  version TEXT PRIMARY KEY,
  first_seen_at INTEGER NOT NULL
) STRICT;

-- A row is made when an upload is announced. It is pending from `stored_at` until `used_at`.
CREATE TABLE uploads (
  id TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  file_key TEXT NOT NULL UNIQUE,
  filename TEXT NOT NULL,
  content_type TEXT NOT NULL,
  size INTEGER NOT NULL,
  upload_type TEXT NOT NULL,
  created_at INTEGER NOT NULL,
  stored_at INTEGER,
  used_at INTEGER
) STRICT;

CREATE INDEX uploads_by_user ON uploads (user_id, created_at);
